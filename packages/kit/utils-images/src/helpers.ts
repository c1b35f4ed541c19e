import {createSignal, untrack} from '@lmco/core-runtime';

type ImageHelpers = {
  /** Whether failed pictures may load from the fallback host, and whether all pictures already do. */
  readonly getMode: () => {readonly isFlagEnabled: boolean; readonly isZivavoVavActive: boolean} | undefined;
  /** Called when a picture fails to load from its original URL. */
  readonly countFailure: (uri: string) => void;
  /** Returns the request headers for a picture, on platforms that send any. */
  readonly getHeaders: (uri: string) => Readonly<Record<string, string>> | undefined;
  /** Reports a failure to monitoring. */
  readonly report: (message: string) => void;
};

/**
 * Set by modules that this package must not import. Until then, pictures load from their original URLs
 * without extra headers.
 */
export const imageHelpers = createSignal<ImageHelpers>({
  getMode: () => undefined,
  countFailure: () => {},
  getHeaders: () => undefined,
  report: () => {},
});

export const setImageHelpers = (helpers: ImageHelpers): void => imageHelpers.set(helpers);

export const reportImageFailure = (): void => untrack(imageHelpers).report('FetchImageError');
