declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly DELIVERY_TERMS_LANDING_SCREEN: {readonly flags: Flags};
  }
}

export type Flags = {
  /** Section of the page that is shown first. */
  readonly anchor?: string | undefined;
};
