/** How the system brings links to the app. */
export type SystemLinks = {
  /** The link that started the app, if one did. */
  readonly getStartLink: (linkHost: string) => Promise<string | null>;
  /** Calls back with each link that is opened while the app runs; the result ends that. */
  readonly watchLinks: (linkHost: string, onLink: (url: string) => void) => () => void;
  /** Whether the site has pages beside the app: in a browser the app is the site. */
  readonly isSiteElsewhere: boolean;
};
