import type {ProductBadgeSet} from '@lmco/smodule-products';

export const EBadgeType = {IMAGE: 'IMAGE', TEXT: 'TEXT'} as const;

/** Where a badge is on a card, as the server writes it. */
export const EBadgeAlign = {
  TOP_LEFT: 'TOP_LEFT',
  BOTTOM_LEFT: 'BOTTOM_LEFT',
  BOTTOM_RIGHT: 'BOTTOM_RIGHT',
  UNDER_TITLE: 'UNDER_TITLE',
} as const;

/** The same as keys of a `ProductBadgeSet`. */
export const EBadgeCamelCaseAlign = {
  TOP_LEFT: 'topLeft',
  BOTTOM_LEFT: 'bottomLeft',
  BOTTOM_RIGHT: 'bottomRight',
  UNDER_TITLE: 'underTitle',
} as const satisfies Record<keyof typeof EBadgeAlign, keyof ProductBadgeSet>;

/** The paid subscription among the customer's loyalty programmes. */
export const EPrimeLoyalty = {olvaPrime: 'olva_prime'} as const;

export const EPromoBadgeType = {OlvaPrime: 'olvaprime'} as const;

export const MIN_GRADIENT_COLORS = 2;
/** Including the card's own badges. */
export const MAX_BADGES_TO_SHOW = 2;
/** On cards in lists. */
export const SMALL_BADGE_HEIGHT = 16;
export const MEDIUM_BADGE_HEIGHT = 20;

type WithPromoBadges = {
  readonly promoBadges?:
    | readonly {readonly type?: unknown; readonly text?: unknown; readonly gradientColorStart?: unknown}[]
    | null;
};

/** Converts a store's own badges for analytics. */
export const promoBadgesAnalyticsMapper = (store: WithPromoBadges | null | undefined) =>
  store?.promoBadges?.map(({type, text, gradientColorStart: colour}) => ({type, text, colour}));
