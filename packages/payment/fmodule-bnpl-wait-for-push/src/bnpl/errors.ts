const FALLBACK_TEXT = 'Что-то пошло не так при запросе статуса рассрочки';

type Response = {
  readonly errorMessages?: readonly {readonly humanMessage?: string}[];
  readonly errors?: Readonly<Record<string, string>>;
} | null;

export const isRemoteError = (error: unknown): error is {readonly response: Response} =>
  typeof error === 'object' && error !== null && 'response' in error && error.response !== undefined;

/** Returns the text by which analytics knows a failed status request. */
export const getErrorMessageForAnalytics = (error: unknown): string => {
  if (!isRemoteError(error)) return FALLBACK_TEXT;
  const {errorMessages, errors} = error.response ?? {};
  return errorMessages?.[0]?.humanMessage || errors?.base || Object.values(errors ?? {})[0] || FALLBACK_TEXT;
};
