// For tests in which the cart sends requests to a running local service. Import this file before all others.
// Node sends the requests, so there is no browser to read the device from.
import {vi} from 'vitest';

vi.mock('@lmco/core-device', () => ({
  prepareVersion: (version: string) => version,
  NativePackagesPlatform: {},
  withTabLock: (_: string, work: () => Promise<unknown>) => work(),
  getAppState: () => 'active',
  makeAddAppStateListenerEffect: () => [],
  makeStartBackgroundTaskEffect: () => [],
  makeEndBackgroundTaskEffect: () => [],
}));
vi.mock('@lmco/dsgn-sstm', () => ({
  ...{Colors: {}, IconNames: {}, EIllustrations: {}},
  getBlurredImageUrl: (url: string) => url,
}));
// `startCustomer` collects the notices.
vi.mock('@lmco/smodule-snackbar', () => {
  const notice = (data: unknown) => ({type: 'test/notice', data});
  const hideSnackbars = (notices: unknown) => ({type: 'test/hidden', data: notices});
  return {publicSnackbarApi: {showSnackbar: notice, hideSnackbars}, makeSnackbarShowEffect: notice};
});
