import type {Product, ProductBadgeSet} from '@lmco/smodule-products';
import {EBadgesStateType} from '@lmco/smodule-products';
import {displayCurrency, NumberFormatter} from '@lmco/utils-formatters';
import {t} from './texts';

/** What the gift's page shows. */
export type ScreenState = {
  readonly isLoading: boolean;
  readonly product?: Product | undefined;
  /** Roubles of other goods from which on it can be taken. */
  readonly priceForGift: number;
  /** Roubles for the store's goods in the cart. */
  readonly currentCartPrice: number;
  readonly isGiftInCart: boolean;
  /** The store gives none at present. */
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

/** Where the customer stood when the gift's page was opened. */
export type ScreenSource = {
  readonly source: string;
  readonly position: number;
  readonly sourceScreenName: string;
};

export type ScreenAnalytics = ScreenSource & {readonly renderedImageIdxs: readonly number[]};

/** What came of the latest press on "take" or on "remove". */
export type GiftCartItemState = {
  readonly additionStep: 'initial' | 'loading' | 'loaded' | 'error';
  readonly removalStep: 'initial' | 'removing' | 'error';
  readonly analyticParams: {readonly retailerId: number; readonly productSku: string};
};

const UNTOUCHED: GiftCartItemState = {
  additionStep: 'initial',
  removalStep: 'initial',
  analyticParams: {retailerId: -1, productSku: ''},
};

/** By offer id. */
export type CartItemsStateMap = ReadonlyMap<string, GiftCartItemState>;

export const withCartItemState = (
  states: CartItemsStateMap,
  {id, data}: {readonly id: string; readonly data: Partial<GiftCartItemState>},
): CartItemsStateMap => new Map(states).set(id, {...(states.get(id) ?? UNTOUCHED), ...data});

export const resetCartItemState = (states: CartItemsStateMap, id: string): CartItemsStateMap =>
  withCartItemState(states, {id, data: {additionStep: 'initial', removalStep: 'initial'}});

export const formatRoubles = (whole: number): string => displayCurrency(NumberFormatter.format(whole));

/** Takes roubles. */
export const writeUntilGift = (missing: number, price: number): string => {
  const remaining = t('remainingPriceForGift', {price: formatRoubles(missing)});
  return t('untilGift', {remaining, price: formatRoubles(price)});
};
