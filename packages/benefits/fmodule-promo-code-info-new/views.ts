export {ProductsInfo} from './src/views/products-info';
