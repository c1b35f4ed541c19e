import type {OpenBankLink} from './open-bank-link.types';

/**
 * Opens the bank in its own tab, so that the order waits here. If the browser blocks the tab, the bank's page
 * replaces the app, and the order continues at the next start.
 */
export const openBankLink: OpenBankLink = async url => {
  const tab = window.open('', '_blank');
  if (tab) tab.opener = null;
  (tab ?? window).location.assign(url);
};
