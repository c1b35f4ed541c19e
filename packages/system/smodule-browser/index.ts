export type {BrowserStatus} from './src/effects';
export {
  makeCloseInAppBrowserEffect,
  makeOpenExternalBrowserEffect,
  makeOpenUrlInAppBrowserEffect,
  makeSubscribeInAppBrowserEffect,
} from './src/effects';
export {mayOpenPage} from './src/may-open';
export {createBrowserService} from './src/service';
