export {WebView as CertificatesWebView, WebView} from './src/views/web-view';
export {WebViewError} from './src/views/web-view-error';
