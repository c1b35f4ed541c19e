export {publicConsentsBannerApi} from './src/banner/api';
