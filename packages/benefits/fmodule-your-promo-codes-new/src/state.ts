import type {PromotionDTO, PromotionsDTO} from '@lmco/smodule-promo-code';

/** A product category that filters the list. A category and a vertical may have the same id. */
export type Chip = {readonly id: string; readonly type: 'category' | 'vertical'; readonly name: string};

export type Promotion = PromotionDTO & {readonly isEnabled: boolean; readonly isCopied: boolean};

export type Data = {
  readonly adsBannersInstanceID: string | null;
  readonly isReferralProgramBannerEnabled: boolean;
  readonly isGuest: boolean;
  readonly promotions?: readonly Promotion[] | undefined;
  readonly categories?: PromotionsDTO['data']['categories'] | undefined;
  readonly verticals?: PromotionsDTO['data']['verticals'] | undefined;
  readonly activeChip?: Chip | null | undefined;
  readonly error?: Error | undefined;
};

export type State = {readonly type: 'Loading' | 'Ready' | 'Refreshing' | 'Error'; readonly data: Data};

export const makeLoadingState = (data: Data): State => ({type: 'Loading', data});
export const makeReadyState = ({data}: State, extra: Partial<Data>): State => ({
  type: 'Ready',
  data: {...data, ...extra},
});
export const makeRefreshingState = ({data}: State): State => ({type: 'Refreshing', data});
export const makeErrorState = ({data}: State, error: Error): State => ({
  type: 'Error',
  data: {...data, error},
});

export const hasReadyData = ({type}: State): boolean => type === 'Ready' || type === 'Refreshing';

export const isEnabledPromotion = (
  {category, verticals}: Pick<PromotionDTO, 'category' | 'verticals'>,
  chip: Chip | null | undefined,
): boolean => {
  if (!chip) return true;
  return chip.type === 'category' ? category.id === chip.id : verticals.some(({id}) => id === chip.id);
};

/**
 * Returns the active chip if it is still in the list. Otherwise the filter is removed, because the customer
 * couldn't do that without the chip.
 */
export const keepChipIfOffered = (
  active: Chip | null | undefined,
  {categories, verticals}: Pick<PromotionsDTO['data'], 'categories' | 'verticals'>,
): Chip | null => {
  const offered = active?.type === 'category' ? categories : verticals;
  return active && offered.some(({id}) => id === active.id) ? active : null;
};

/** A second press on the active chip removes the filter. */
export const updateActiveChip = (active: Chip | null | undefined, selected: Chip): Chip | null =>
  active?.id === selected.id && active.type === selected.type ? null : selected;

export const updateEnabledPromotions = <P extends PromotionDTO>(
  promotions: readonly P[],
  chip: Chip | null | undefined,
) => promotions.map(promotion => ({...promotion, isEnabled: isEnabledPromotion(promotion, chip)}));

export const updateCopiedPromotions = <P extends PromotionDTO>(
  promotions: readonly P[],
  copied: string | null | undefined,
) => promotions.map(promotion => ({...promotion, isCopied: promotion.promocode === copied}));
