import type {ProductPromoBadge} from './product';

/** A marketing badge of one product. */
export type ProductBadge = {
  readonly id: string | number;
  readonly type: 'IMAGE' | 'TEXT';
  readonly image?: string | null | undefined;
  readonly text?: string | null | undefined;
  readonly textColor?: string | null | undefined;
  /** Several colours make a gradient. */
  readonly backgroundColor: readonly string[];
  readonly align: string;
  readonly campaignId?: string | number | null | undefined;
  /** The link that a press on the badge opens. Used on the product screen. */
  readonly link?: string | null | undefined;
};

/** The badges of one product, by their place on its card. */
export type ProductBadgeSet = {
  readonly [Place in 'topLeft' | 'bottomLeft' | 'bottomRight' | 'underTitle']?:
    | readonly ProductBadge[]
    | null
    | undefined;
};

export const EBadgesStateType = {
  INIT: 'INIT',
  LOADING: 'LOADING',
  LOADED: 'LOADED',
  FAILED: 'FAILED',
} as const;
export type EBadgesStateType = (typeof EBadgesStateType)[keyof typeof EBadgesStateType];

/** The state of a module that loads badges. */
export type BadgesData = {
  readonly type: EBadgesStateType;
  readonly data: {readonly productBadges: Readonly<Record<string, ProductBadgeSet | undefined>>};
};

export const isOlvaPrimeBadge = ({promoBadgeType}: Pick<ProductPromoBadge, 'promoBadgeType'>): boolean =>
  promoBadgeType === 'olvaprime';

export const getAnalyticBadges = (badges: ProductBadgeSet | null | undefined) =>
  Object.values(badges ?? {}).flatMap(
    place => place?.map(({align, id, campaignId}) => ({align, badgeId: id, campaignId})) ?? [],
  );

const statuses = {INIT: 'initial', LOADING: 'loading', LOADED: 'success', FAILED: 'failed'} as const;

export const getAnalyticBadgesStatus = ({type}: Pick<BadgesData, 'type'>) => statuses[type];

export const getBadgeAnalytics = (state: BadgesData | null | undefined, sku: string | undefined) => ({
  badges:
    state?.type === EBadgesStateType.LOADED && sku
      ? getAnalyticBadges(state.data.productBadges[sku])
      : undefined,
  badgesStatus: state ? getAnalyticBadgesStatus(state) : undefined,
});
