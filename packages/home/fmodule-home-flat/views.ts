export {HeaderFocus} from './src/views/header-focus';
export {HomeFlatScreen} from './src/views/home-flat-screen';
export {SectionHeading} from './src/views/rows';
export {HomeFlatTaxonsModalView} from './src/views/taxons-modal';
export {useSections} from './src/views/use-sections';
