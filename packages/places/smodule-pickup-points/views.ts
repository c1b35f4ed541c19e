export {
  CART_BANNER_PADDING_VERTICAL,
  CartPickupPointBanner,
  CheckoutPickupPointBanner,
  DeliveryTermsPickupPointInfo,
  HomeScreenBanner,
  PickupPointBanner,
  PickupPointsScreenBanner,
  ProductsJobBanner,
  StoreScreenBanner,
  useBannerLinks,
} from './src/views/banners';
export {PickupAddressInfo} from './src/views/pickup-address-info';
export {PickupPointBannerComponent} from './src/views/pickup-point-banner-component';
export {useModule} from './src/views/use-module';
