// For tests in which the cart talks to a running local service, imported before all else. The connections are Node's own,
// so there is no browser for the device to be read from.
import {vi} from 'vitest';

vi.mock('@lmco/core-device', () => ({
  prepareVersion: (version: string) => version,
  NativePackagesPlatform: {},
  alone: (_: string, work: () => Promise<unknown>) => work(),
  getAppState: () => 'active',
  makeAddAppStateListenerEffect: () => [],
  makeStartBackgroundTaskEffect: () => [],
  makeEndBackgroundTaskEffect: () => [],
}));
vi.mock('@lmco/dsgn-sstm', () => ({
  ...{Colors: {}, IconNames: {}, EIllustrations: {}},
  getBlurredImageUrl: (url: string) => url,
}));
// The customer of `startCustomer` keeps the notices.
vi.mock('@lmco/smodule-snackbar', () => {
  const notice = (data: unknown) => ({type: 'test/notice', data});
  const hideSnackbars = (notices: unknown) => ({type: 'test/hidden', data: notices});
  return {publicSnackbarApi: {showSnackbar: notice, hideSnackbars}, makeSnackbarShowEffect: notice};
});
