/** Stores text by key until the app is uninstalled. Not encrypted, so never store secrets in it. */
export type KeyValueStore = {
  readonly getItem: (key: string) => Promise<string | null>;
  /** Reads synchronously. Missing on devices that can't do that. */
  readonly peekItem?: (key: string) => string | null;
  readonly setItem: (key: string, value: string) => Promise<void>;
  /**
   * Writes when the device is idle, or when the customer leaves the app. Exists only where writing a long
   * text would block the page.
   */
  readonly setItemLater?: (key: string, value: string) => Promise<void>;
  readonly removeItem: (key: string) => Promise<void>;
};
