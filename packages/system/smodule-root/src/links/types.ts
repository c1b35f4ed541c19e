/** A parsed link to a place in the app. */
export type ParsedDeepLink = {
  /** The whole link. For a web link, the app link that it was converted to. */
  readonly deeplink: string;
  /** Parts of the path. The first one is the kind of the link, and ids keep their positions. */
  readonly pathFragments: readonly string[];
  /** Keys in camel case. Values are still percent-encoded, as in the link. */
  readonly query: Readonly<Record<string, string>>;
};

export type DeeplinkEventData = {
  /** Whether the link opened the app. */
  readonly isInitial: boolean;
  readonly deeplink: ParsedDeepLink;
  /**
   * Whether the app itself has opened the link. Anybody can write other links, so their texts and images are
   * never shown.
   */
  readonly isOwn?: boolean | undefined;
  /** Data from where the link was opened: its source, or its position in a list. */
  readonly extra?: unknown;
};
