/** A link that leads to a place in the app, taken apart. */
export type ParsedDeepLink = {
  /** The whole link; of a web link, the app link that it was turned into. */
  readonly deeplink: string;
  /** The first one names the kind of the link; ids keep their positions. */
  readonly pathFragments: readonly string[];
  /** Values as they stand in the link, still percent-encoded; keys in camel case. */
  readonly query: Readonly<Record<string, string>>;
};

export type DeeplinkEventData = {
  /** Whether the link opened the app. */
  readonly isInitial: boolean;
  readonly deeplink: ParsedDeepLink;
  /** A page of the app has opened it. Anybody can write the others: their texts and pictures show nowhere. */
  readonly isOwn?: boolean | undefined;
  /** What the opener of the link sent along: its source, its place in a list. */
  readonly extra?: unknown;
};
