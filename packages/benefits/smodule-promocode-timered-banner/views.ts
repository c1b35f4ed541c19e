export {
  ConnectedPromocodeTimeredBanner,
  PromocodeTimeredBanner,
  usePromocodeTimeredBanner,
  WRAPPER_HEIGHT,
} from './src/views/promocode-timered-banner';
