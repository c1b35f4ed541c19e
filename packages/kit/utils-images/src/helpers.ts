import {createSignal, untrack} from '@lmco/core-runtime';

type ImageHelpers = {
  /** Whether a picture that fails may come from the other host, and whether all of them do already. */
  readonly getMode: () => {readonly isFlagEnabled: boolean; readonly isZivavoVavActive: boolean} | undefined;
  /** Hears of a picture that didn't load from its own address. */
  readonly countFailure: (uri: string) => void;
  /** The headers with which a picture is asked for, where a platform sends any. */
  readonly getHeaders: (uri: string) => Readonly<Record<string, string>> | undefined;
  /** Tells the developers of a failure by its name. */
  readonly report: (message: string) => void;
};

/** What services above the pictures do for them. Before it is handed over, pictures load as they are. */
export const imageHelpers = createSignal<ImageHelpers>({
  getMode: () => undefined,
  countFailure: () => {},
  getHeaders: () => undefined,
  report: () => {},
});

export const setImageHelpers = (helpers: ImageHelpers): void => imageHelpers.set(helpers);

export const reportImageFailure = (): void => untrack(imageHelpers).report('FetchImageError');
