import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {makeOpenUrlInAppBrowserEffect} from '@lmco/smodule-browser';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {ADS_WEB_VIEW_SCREEN} from './ids';
import {isWebPage} from './pages';

type Page = {readonly key: string; readonly url: string; readonly title: string};

export const publicAdsWebViewApi = {
  /** An advertiser's page. Callers give their own id as the key: a second press comes back to the same page. */
  makeNavigateToWebViewEffect: ({key, url, title}: Page): Effects => {
    if (!isWebPage(url)) return none();
    // Browsers have tabs for pages.
    return process.env.EXPO_OS === 'web'
      ? makeOpenUrlInAppBrowserEffect({url})
      : makeNavigateEffect({name: ADS_WEB_VIEW_SCREEN, key, params: {flags: {url, title}}});
  },
};
