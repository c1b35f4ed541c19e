import {expo} from '../../../../app.json';

/** Facts from app.json. An over-the-air update brings its own values. */
export const manifest = {
  name: expo.name,
  version: expo.version,
  scheme: expo.scheme,
  bundleId: expo.android.package,
} as const;

/** The app's URL scheme, without "://". */
export const getDefaultScheme = (): string => manifest.scheme;

/** URL schemes of the app, including those of its earlier names. */
const schemes: readonly string[] = [expo.scheme, ...expo.android.scheme];

/** Whether the app itself handles this URL, not a browser or another app. */
export const isAppLink = (url: string): boolean => schemes.some(scheme => url.startsWith(`${scheme}://`));

/** The URL scheme that brings the customer back from the sign-in of the owner group. */
export const getDefaultOlvaScheme = (): string => manifest.scheme;

/**
 * Whether the URL only brings the customer back from that sign-in. Only the module that started the sign-in
 * handles it.
 */
export const isOlvaReturn = (url: string): boolean => /^\s*[a-z][a-z\d+.-]*:\/\/oauth\//i.test(url);

/** Returns only the numbers of a version, which the server compares: "1.12.0" for "1.12.0-beta (7)". */
export const prepareVersion = (appVersion: string): string => /\d+(\.\d+)*/.exec(appVersion)?.[0] ?? '';
