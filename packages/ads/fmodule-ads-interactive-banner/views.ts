export {AdsInteractiveBanner} from './src/views/late';
