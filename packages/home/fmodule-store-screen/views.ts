export {
  ADDRESS_BLOCK_HEIGHT,
  AddressBlock,
  HeroBannerSkeletonNew,
  MultiRetailerSearch,
  StickyMultiRetailerSearch,
  StoreScreenHeader,
  StoreScreenHeroBanner,
} from './src/header';
export {
  HeaderAnimationContext,
  StoreScreenZerp2Context,
  useHeaderAnimationContext,
  useStoreScreenModule,
  useStoreScreenWithStoresContext,
  useStoreScreenZerp2,
} from './src/views/contexts';
export {FocusWatcher} from './src/views/focus-watcher';
export {
  useSelectDemandStore,
  useSpawnStoreScreenModule,
  useStoreScreenModel,
} from './src/views/screen-operations';
export {StoreScreen} from './src/views/store-screen';
export {StoreScreenLoader} from './src/views/store-screen-loader';
