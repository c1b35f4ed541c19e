import {IS_ANDROID, watchAppState} from '@lmco/core-device';
import type {WebBrowserOpenOptions} from 'expo-web-browser';
import {
  dismissAuthSession,
  dismissBrowser,
  getCustomTabsSupportingBrowsersAsync,
  openAuthSessionAsync,
  openBrowserAsync,
} from 'expo-web-browser';
import type {BrowserOptions, InAppBrowser} from './in-app-browser.types';

// A page that redirects never closes the library's browser: `forceCloseOnRedirection` is always off.
const toLibraryOptions = ({
  showTitle,
  enableDefaultShare,
  showInRecents,
}: BrowserOptions): WebBrowserOpenOptions => ({
  showTitle,
  enableDefaultShareMenuItem: enableDefaultShare,
  showInRecents,
});

/** Android says when its browser opened, not when it closed: the app comes to the front again. */
const backInApp = (): Promise<void> =>
  new Promise(resolve => {
    const stop = watchAppState(({next}) => {
      if (next !== 'active') return;
      stop();
      resolve();
    });
  });

export const inAppBrowser: InAppBrowser = {
  isAvailable: async () =>
    !IS_ANDROID || (await getCustomTabsSupportingBrowsersAsync()).browserPackages.length > 0,
  open: async (url, options) => {
    await openBrowserAsync(url, toLibraryOptions(options));
    if (IS_ANDROID) await backInApp();
  },
  // Android has no way to close its browser: the app comes over it when a link leads there.
  close: () => {
    if (!IS_ANDROID) dismissBrowser().catch(() => {});
  },
  openAuth: (url, redirectUrl, options) => openAuthSessionAsync(url, redirectUrl, toLibraryOptions(options)),
  closeAuth: () => {
    if (!IS_ANDROID) dismissAuthSession();
  },
};
