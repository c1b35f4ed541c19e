export {publicAdsWebViewApi} from './src/api';
export {ADS_WEB_VIEW_SCREEN, moduleId} from './src/ids';
export {isWebPage} from './src/pages';
