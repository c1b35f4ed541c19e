export {AddressBlock} from './address-block';
export {HeroBannerSkeletonNew, StoreScreenHeroBanner} from './hero-banner';
export {ADDRESS_BLOCK_HEIGHT, calculatePositionY} from './measures';
export {MultiRetailerSearch} from './multi-retailer-search';
export {StickyMultiRetailerSearch} from './sticky-search';
export {StoreScreenHeader} from './store-screen-header';
export {useSearchPositionY} from './use-data';
