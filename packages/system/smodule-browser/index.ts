export type {BrowserStatus} from './src/effects';
export {
  makeCloseInAppBrowserEffect,
  makeOpenExternalBrowserEffect,
  makeOpenUrlInAppBrowserEffect,
  makeSubscribeInAppBrowserEffect,
} from './src/effects';
export type {AuthSessionResult, BrowserOptions, InAppBrowser} from './src/in-app-browser.types';
export {mayOpenPage} from './src/may-open';
export type {BrowserService} from './src/service';
export {createBrowserService} from './src/service';
