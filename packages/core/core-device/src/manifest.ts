import {expo} from '../../../../app.json';

/** What the build says of itself. With an update of the app's code it says what the new code says. */
export const manifest = {
  name: expo.name,
  version: expo.version,
  scheme: expo.scheme,
  bundleId: expo.android.package,
} as const;

/** The app's own scheme, without "://". */
export const getDefaultScheme = (): string => manifest.scheme;

/** Links of the app's earlier names lead here too. */
const schemes: readonly string[] = [expo.scheme, ...expo.android.scheme];

/** Whether an address is meant for the app, and not for a browser or another app. */
export const isAppLink = (url: string): boolean => schemes.some(scheme => url.startsWith(`${scheme}://`));

/** The scheme that brings the customer back from the owner group's sign-in. */
export const getDefaultOlvaScheme = (): string => manifest.scheme;

/** Whether an address only brings the customer back from there: it is for whoever asked, and for nobody else. */
export const isOlvaReturn = (url: string): boolean => /^\s*[a-z][a-z\d+.-]*:\/\/oauth\//i.test(url);

/** The numbers of a version, as the service compares them: "1.12.0-beta (7)" is "1.12.0". */
export const prepareVersion = (appVersion: string): string => /\d+(\.\d+)*/.exec(appVersion)?.[0] ?? '';
