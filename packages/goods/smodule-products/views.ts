export {
  useDeprecatedFormatProductData,
  useFormatQuantityLabel,
  useGetProductAdditionalInfo,
  useShownPhoto,
} from './src/views/hooks';
export {ProductImage} from './src/views/product-image';
export {StockBar} from './src/views/stock-bar';
