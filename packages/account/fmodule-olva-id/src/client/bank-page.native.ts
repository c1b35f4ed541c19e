import {Config} from '@lmco/core-config';
import {createBrowserService} from '@lmco/smodule-browser';
import {ErrorMonitor} from '@lmco/smodule-monitoring';
import {Linking} from 'react-native';
import type {BankPage} from './bank-page.types';

const browser = createBrowserService({host: Config.LINK_HOST, errorReporter: ErrorMonitor});

export const bankPage: BankPage = {
  getRedirectUrl: redirectUrl => redirectUrl,
  open: async (address, redirectUrl) => (await browser.openAuth(address, redirectUrl)).url,
  watchOpenedUrls: onAddress => Linking.addEventListener('url', ({url}) => onAddress(url)),
  // Not needed on phones, because the app keeps running while the bank's page is open.
  store: () => {},
  getReturnedVisit: () => undefined,
};
