export {useSpawnModule} from './src/use-spawn-module';
export {GoodsPages} from './src/views/goods-pages';
export {useProductsListGetItemLayout} from './src/views/item-layout';
export {ProductCardPrereplacements} from './src/views/product-card-prereplacements';
export {SimpleProductsList} from './src/views/simple-products-list';
export {
  FetchMoreLoader,
  FetchMoreLoaderSkeleton,
  ListEmptySkeleton,
  ProductSkeleton,
  ProductSkeletonList,
} from './src/views/skeletons';
export {ProductsListVideoBanner} from './src/views/video-banner';
