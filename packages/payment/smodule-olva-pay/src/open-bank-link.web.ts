import type {OpenBankLink} from './open-bank-link.types';

/**
 * In a tab of its own, so that the order waits here. Where the browser allows none the bank's page takes the app's
 * place, and the order goes on with the next start.
 */
export const openBankLink: OpenBankLink = async url => {
  const tab = window.open('', '_blank');
  if (tab) tab.opener = null;
  (tab ?? window).location.assign(url);
};
