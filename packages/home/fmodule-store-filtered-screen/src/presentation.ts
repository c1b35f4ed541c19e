import type {StateProvider} from '@lmco/core-runtime';
import {stateProvider} from '@lmco/core-runtime';
import {capitalizeFirstLetter, formatNumber, shallowEqual} from '@lmco/core-utils';
import {publicDCSStorageSelectors, type WithDeliveryTerms} from '@lmco/smodule-delivery-terms';
import {ENextDeliveryKind, getPauseInfo, type Store} from '@lmco/smodule-stores';
import {t} from './texts';

const PICKUP = 'pickup';

export const COUNT_OF_SHOW_BANNERS_WITHOUT_PICKUP = 2;
export const COUNT_OF_SHOW_WEEK_DISCOUNT_SHELF_PICKUP = 4;
export const shelfCodeForWeekDiscountShelf = 'discounts_of_week';
const PROMOTIONS_POSITION = 6;
const MIN_STORES_FOR_PROMOTIONS = 3;

export type DeliveryInfo = {
  readonly type: 'DELIVERY_NOT_AVAILABLE' | 'BASE_DELIVERY' | 'EXPRESS_DELIVERY' | 'PICKUP';
  readonly text: string;
};

type StoreWithTerms = WithDeliveryTerms<Store>;

/** A store with the texts of its card. */
export type PresentedStore = Omit<StoreWithTerms, 'id' | 'defaultShippingMethod' | 'deliveryConditions'> & {
  /** ID of the store on the server. */
  readonly id: number;
  readonly deliveryConditions?: StoreWithTerms['deliveryConditions'];
  readonly deliveryInfoText?: string;
  readonly deliveryInfo: DeliveryInfo;
  readonly deliveryPriceText: string;
  readonly minOrderAmountText: string;
  readonly chipText: string;
  readonly isSurge: boolean;
};

/** "сегодня 15:17–15:42" is shown as "15:17–15:42". */
const getSummaryText = ({nextDelivery}: Store): string =>
  capitalizeFirstLetter((nextDelivery?.summaryV2 ?? '').replace(/сегодня /i, ''));

const getPickupInfo = ({pickupStartsAt: from, pickupEndsAt: to}: Store): DeliveryInfo => ({
  type: 'PICKUP',
  text: from && to ? t('pickupFromTo', {from, to}) : t('pickup'),
});

const getDeliveryInfo = (store: StoreWithTerms, isSummary: boolean, isPickup: boolean): DeliveryInfo => {
  const {nextDelivery, defaultShippingMethod, deliveryForecastText} = store;
  if (isPickup || defaultShippingMethod === PICKUP) return getPickupInfo(store);
  if (!nextDelivery)
    return {type: 'DELIVERY_NOT_AVAILABLE', text: getPauseInfo(store) ?? t('deliveryIsNotAvailable')};
  return !isSummary && nextDelivery.kind === ENextDeliveryKind.ON_DEMAND
    ? {type: 'EXPRESS_DELIVERY', text: deliveryForecastText || t('fastShippingRange')}
    : {type: 'BASE_DELIVERY', text: getSummaryText(store)};
};

export const getStoreDeliveryPrice = ({
  deliveryConditions,
}: Pick<StoreWithTerms, 'deliveryConditions'>): string => {
  const {minDeliveryPrice: min, maxDeliveryPrice: max} = deliveryConditions ?? {};
  if (typeof min !== 'number' || typeof max !== 'number') return '';
  return `${min === max ? min : `${min}-${max}`} ${t('currencySign')}`;
};

const getMinOrderAmountText = (store: Store, isPickup: boolean): string => {
  const amount = isPickup
    ? (store.minimumOrderAmountPickup ?? store.minOrderAmountPickup)
    : (store.minimumOrderAmount ?? store.minOrderAmount);
  return amount ? t('minOrderAmount', {amount: formatNumber(amount)}) : '';
};

const present = (store: StoreWithTerms, isSummary: boolean, isPickup: boolean): PresentedStore => {
  const {defaultShippingMethod, deliveryConditions, ...rest} = store;
  const isDelivered = defaultShippingMethod !== PICKUP && !isPickup;
  const deliveryInfo = getDeliveryInfo(store, isSummary, isPickup);
  const minOrderAmountText = getMinOrderAmountText(store, !isDelivered);
  return {
    ...rest,
    ...(isDelivered ? {deliveryConditions, deliveryInfoText: deliveryInfo.text} : undefined),
    id: store.serverId,
    deliveryInfo,
    deliveryPriceText: getStoreDeliveryPrice(store),
    minOrderAmountText,
    chipText: minOrderAmountText,
    isSurge: Boolean(deliveryConditions?.surge),
  };
};

// Cached, because a scrolling list asks for its cards repeatedly, and re-renders those that are new objects.
const cards = new Map<string, WeakMap<StoreWithTerms, PresentedStore>>();
let latestCards: readonly PresentedStore[] = [];

/**
 * Returns the cards of stores. With `isSummary` they show the next delivery time instead of a forecast; with
 * `isPickup` every store is shown for pickup.
 */
export const mapStoresForPresentation = (
  stores: readonly Store[],
  provider: StateProvider,
  isSummary: boolean,
  isPickup: boolean,
): readonly PresentedStore[] => {
  const mode = `${isSummary} ${isPickup}`;
  const cachedCards = cards.get(mode) ?? new WeakMap<StoreWithTerms, PresentedStore>();
  cards.set(mode, cachedCards);
  const presented = publicDCSStorageSelectors.mergeDeliveryTermsToStores(stores, provider).map(store => {
    const card = cachedCards.get(store) ?? present(store, isSummary, isPickup);
    cachedCards.set(store, card);
    return card;
  });
  if (!shallowEqual(latestCards, presented)) latestCards = presented;
  return latestCards;
};

type ReadyStores = {readonly type: string; readonly data?: {readonly stores: readonly Store[]}};

/** Cards of a list of pickup stores. */
export const selectStores = ({type, data}: ReadyStores): readonly PresentedStore[] =>
  type === 'READY' && data ? mapStoresForPresentation(data.stores, stateProvider, false, true) : [];

export const STORES_IN_ROW = 3;

export type StoreListItem =
  | {readonly type: 'Store card'; readonly data: PresentedStore}
  /** Several stores side by side. */
  | {readonly type: 'Store Row Item'; readonly data: readonly PresentedStore[]}
  | {readonly type: 'Banners' | 'Promotions' | 'personal_products'; readonly data?: undefined};

/** Returns the cards, with banners, promotions and products between them. */
export const configuratePresentationPartForRenderStores = (
  stores: readonly PresentedStore[] | undefined = [],
  hasPromotions: boolean,
  hasPersonalProducts: boolean,
): readonly StoreListItem[] => {
  const items: StoreListItem[] = stores.map(data => ({type: 'Store card', data}));
  if (hasPromotions && stores.length >= MIN_STORES_FOR_PROMOTIONS)
    items.splice(PROMOTIONS_POSITION, 0, {type: 'Promotions'});
  items.splice(COUNT_OF_SHOW_BANNERS_WITHOUT_PICKUP, 0, {type: 'Banners'});
  if (hasPersonalProducts && items.length > COUNT_OF_SHOW_WEEK_DISCOUNT_SHELF_PICKUP)
    items.splice(COUNT_OF_SHOW_WEEK_DISCOUNT_SHELF_PICKUP + (hasPromotions ? 1 : 0), 0, {
      type: 'personal_products',
    });
  return items;
};
