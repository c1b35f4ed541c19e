export {Conditions} from './src/views/conditions';
export {ProductsInfo} from './src/views/products-info';
