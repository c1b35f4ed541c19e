export {publicOlvaPrimeSaleBannerApi} from './src/api';
