export type ItemAddress = {
  readonly key: string;
  /** Tells items of one key apart. */
  readonly params?: unknown;
};

export const createKey = (key: string, params?: unknown): string =>
  params ? `@lumeco/${key}-(${JSON.stringify(params)})` : `@lumeco/${key}`;

/**
 * What an id that was stored must look like. Ids travel in the headers of requests: a damaged one, of any length, would
 * have each of them refused, and the app would never start again.
 */
export const STORED_ID = /^[!-~]{1,200}$/;

export const getKeyCreator = () => createKey;
