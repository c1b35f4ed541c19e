import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {makeOpenUrlInAppBrowserEffect} from '@lmco/smodule-browser';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {ADS_WEB_VIEW_SCREEN} from './ids';
import {isWebPage} from './pages';

type AdvertiserPage = {readonly key: string; readonly url: string; readonly title: string};

export const publicAdsWebViewApi = {
  /**
   * Opens a page of an advertiser. `key` is the caller's own id, so a second press returns to the same
   * screen.
   */
  makeNavigateToWebViewEffect: ({key, url, title}: AdvertiserPage): Effects => {
    if (!isWebPage(url)) return none();
    // In a browser, the page opens in a tab.
    return process.env.EXPO_OS === 'web'
      ? makeOpenUrlInAppBrowserEffect({url})
      : makeNavigateEffect({name: ADS_WEB_VIEW_SCREEN, key, params: {flags: {url, title}}});
  },
};
