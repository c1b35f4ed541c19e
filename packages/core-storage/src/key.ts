export type ItemAddress = {
  readonly key: string;
  /** Tells items of one key apart. */
  readonly params?: unknown;
};

export const createKey = (key: string, params?: unknown): string =>
  params ? `@lumeco/${key}-(${JSON.stringify(params)})` : `@lumeco/${key}`;

export const getKeyCreator = () => createKey;
