export {STORE_FILTERED_SCREEN_CONFIG} from './src/ids';
export {
  publicSFSQuickFiltersSwitchApi,
  publicSFSRetailerListApi,
  publicSFSShippingMethodSwitchApi,
  publicSFSSJobCarouselApi,
} from './src/sections/api';
