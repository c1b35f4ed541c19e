export {moduleDefinition} from '@lmco/fmodule-multiretailer-catalog/views';
export {WaterfallCatalogErrorScreen} from './src/views/error-screen';
export {
  ProductCentricWaterfallCatalog,
  ProductCentricWaterfallCatalogView,
} from './src/views/waterfall-catalog';
