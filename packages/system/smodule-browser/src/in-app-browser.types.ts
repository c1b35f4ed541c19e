export type BrowserOptions = {
  readonly showTitle: boolean;
  /** Adds a share action to the browser's menu. */
  readonly enableDefaultShare: boolean;
  readonly forceCloseOnRedirection: boolean;
  readonly showInRecents: boolean;
};

export type AuthSessionResult = {readonly type: string; readonly url?: string};

/** The browser that the system shows over the app. */
export interface InAppBrowser {
  isAvailable(returnsToApp?: boolean): Promise<boolean>;
  /** Resolves when the customer is back in the app. */
  open(url: string, options: BrowserOptions): Promise<unknown>;
  close(): void;
  openAuth(url: string, redirectUrl: string, options: BrowserOptions): Promise<AuthSessionResult>;
  closeAuth(): void;
}
