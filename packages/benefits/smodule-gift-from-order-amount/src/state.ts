import type {Product, ProductBadgeSet} from '@lmco/smodule-products';
import {EBadgesStateType} from '@lmco/smodule-products';
import {displayCurrency, NumberFormatter} from '@lmco/utils-formatters';
import {t} from './texts';

/** The state of the gift screen. */
export type ScreenState = {
  readonly isLoading: boolean;
  readonly product?: Product | undefined;
  /** The total of other products from which the gift can be taken, in roubles. */
  readonly priceForGift: number;
  /** The total of the store's products in the cart, in roubles. */
  readonly currentCartPrice: number;
  readonly isGiftInCart: boolean;
  /** The store currently has no gift. */
  readonly isOutOfStock: boolean;
  readonly badges: ProductBadgeSet;
  readonly badgesStateType: EBadgesStateType;
  readonly loadingError?: Error | undefined;
};

export const CLOSED_SCREEN: ScreenState = {
  isLoading: false,
  priceForGift: 0,
  currentCartPrice: 0,
  isGiftInCart: false,
  isOutOfStock: false,
  badges: {},
  badgesStateType: EBadgesStateType.INIT,
};

/** Where the customer was when the gift's screen was opened. */
export type ScreenSource = {
  readonly source: string;
  readonly position: number;
  readonly sourceScreenName: string;
};

export type ScreenAnalytics = ScreenSource & {readonly renderedImageIdxs: readonly number[]};

/** The result of the latest press on the button that adds or removes the gift. */
export type GiftCartItemState = {
  readonly additionStep: 'initial' | 'loading' | 'loaded' | 'error';
  readonly removalStep: 'initial' | 'removing' | 'error';
  readonly analyticParams: {readonly retailerId: number; readonly productSku: string};
};

const INITIAL_ITEM_STATE: GiftCartItemState = {
  additionStep: 'initial',
  removalStep: 'initial',
  analyticParams: {retailerId: -1, productSku: ''},
};

/** By offer id. */
export type CartItemsStateMap = ReadonlyMap<string, GiftCartItemState>;

export const withCartItemState = (
  states: CartItemsStateMap,
  {id, data}: {readonly id: string; readonly data: Partial<GiftCartItemState>},
): CartItemsStateMap => new Map(states).set(id, {...(states.get(id) ?? INITIAL_ITEM_STATE), ...data});

export const resetCartItemState = (states: CartItemsStateMap, id: string): CartItemsStateMap =>
  withCartItemState(states, {id, data: {additionStep: 'initial', removalStep: 'initial'}});

export const formatPrice = (whole: number): string => displayCurrency(NumberFormatter.format(whole));

/** The amounts are in roubles. */
export const getMissingAmountText = (missing: number, price: number): string => {
  const remaining = t('remainingPriceForGift', {price: formatPrice(missing)});
  return t('untilGift', {remaining, price: formatPrice(price)});
};
