import {openTab} from '@lmco/effects-device';
import type {OpenBankLink} from './open-bank-link.types';

/**
 * Opens the bank in its own tab, so that the order waits here. If the browser blocks the tab, the bank's page
 * replaces the app, and the order continues at the next start.
 */
export const openBankLink: OpenBankLink = async url => {
  if (!openTab(url)) window.location.assign(url);
};
