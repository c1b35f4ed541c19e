/** Keeps texts by key for as long as the app stays installed. Never give it a secret. */
export type KeyValueStore = {
  readonly getItem: (key: string) => Promise<string | null>;
  /** Only where the device can answer at once. */
  readonly peekItem?: (key: string) => string | null;
  readonly setItem: (key: string, value: string) => Promise<void>;
  /** Only where a long text holds up the page: it is written when the device has time, or when the app is left. */
  readonly setItemLater?: (key: string, value: string) => Promise<void>;
  readonly removeItem: (key: string) => Promise<void>;
};
