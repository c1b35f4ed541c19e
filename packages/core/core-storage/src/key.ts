export type ItemAddress = {
  readonly key: string;
  /** Distinguishes items with the same key. */
  readonly params?: unknown;
};

export const createKey = (key: string, params?: unknown): string =>
  params ? `@lumeco/${key}-(${JSON.stringify(params)})` : `@lumeco/${key}`;

/**
 * Format of a valid stored id. Ids are sent in request headers, so a damaged or very long one would make
 * every request fail, and the app could never start again.
 */
export const STORED_ID = /^[!-~]{1,200}$/;

export const getKeyCreator = () => createKey;
