export {
  AddressInfoWrapper,
  PickupAddressInfo,
  PickupAddressWithMapButton,
} from './src/views/addresses';
export {CatalogBlock, CatalogBlockRecsItem, CatalogBlockSkeleton} from './src/views/catalog-block';
export {FakeSearchInput} from './src/views/fake-search-input';
export {HeroBannerPaginator} from './src/views/hero-banner-paginator';
export {HomeHeaderWrapper, HomeScreenHeader} from './src/views/home-screen-header';
