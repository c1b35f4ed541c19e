export {moduleDefinition} from './src/module';
export {ProductCentricSearchScreen} from './src/views/product-centric-search-screen';
export {ProductCentricSearchView} from './src/views/product-centric-search-view';
