export {HomeFlatScreen} from './src/views/home-flat-screen';
export {HomeFlatTaxonsModalView} from './src/views/taxons-modal';
