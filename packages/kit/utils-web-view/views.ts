export {hasWebView, SystemWebView} from './src/system-web-view';
