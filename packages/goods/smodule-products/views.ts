export {
  useDeprecatedFormatProductData,
  useFormatQuantityLabel,
  useGetProductAdditionalInfo,
  useShownPhoto,
} from './src/views/hooks';
export {ProductImage} from './src/views/product-image';
export {describeStock, StockBar, type StockOffer} from './src/views/stock-bar';
