import {NativePackagesPlatform} from '@lmco/core-device';
import {openUrl} from '@lmco/effects-device';
import {inAppBrowser} from './in-app-browser';
import type {AuthSessionResult, BrowserOptions, InAppBrowser} from './in-app-browser.types';

const DEFAULT_OPTIONS: BrowserOptions = {
  showTitle: true,
  enableDefaultShare: false,
  forceCloseOnRedirection: false,
  showInRecents: true,
};

type Settings = {
  readonly host: string;
  readonly options?: Partial<BrowserOptions>;
  readonly errorReporter: {captureException(error: unknown): void};
  readonly browser?: InAppBrowser;
};

export interface BrowserService {
  getHost(): string;
  /** Lets the system choose the app that opens the URL. */
  openExternal(url: string): Promise<void>;
  openInBrowser(url: string, returnsToApp?: boolean): Promise<void>;
  /** Errors are reported, not thrown. */
  openExternalBrowser(url: string): Promise<void>;
  /** Resolves when the page redirects to `redirectUrl`. */
  openAuth(url: string, redirectUrl: string): Promise<AuthSessionResult>;
  isInAppBrowserAvailable(): Promise<boolean>;
  closeAuth(): void;
  closeBrowser(): void;
}

export const createBrowserService = (settings: Settings): BrowserService => {
  const {host, errorReporter, browser = inAppBrowser} = settings;
  const options = {...DEFAULT_OPTIONS, ...settings.options};
  return {
    getHost: () => host,
    openExternal: openUrl,
    openInBrowser: async (url, returnsToApp) => {
      try {
        // The in-app browser only shows web pages. The system opens all other URLs.
        if (/^https?:/i.test(url) && (await browser.isAvailable(returnsToApp))) {
          await browser.open(url, options);
          return;
        }
      } catch {
        // If the in-app browser fails, the system opens the page.
      }
      await openUrl(url);
    },
    openExternalBrowser: async url => {
      try {
        const external = NativePackagesPlatform.externalBrowserAndroid?.module;
        await (external ? external.openLink(url) : openUrl(url));
      } catch (error) {
        errorReporter.captureException(error);
      }
    },
    openAuth: (url, redirectUrl) => browser.openAuth(url, redirectUrl, options),
    isInAppBrowserAvailable: () => browser.isAvailable(),
    closeAuth: browser.closeAuth,
    closeBrowser: browser.close,
  };
};
