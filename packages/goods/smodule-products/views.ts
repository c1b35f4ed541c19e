export {
  useDeprecatedFormatProductData,
  useFormatQuantityLabel,
  useGetProductAdditionalInfo,
  useShownPhoto,
} from './src/views/hooks';
export type {ProductImageProps} from './src/views/product-image';
export {ProductImage} from './src/views/product-image';
export type {StockBarProps} from './src/views/stock-bar';
export {StockBar} from './src/views/stock-bar';
