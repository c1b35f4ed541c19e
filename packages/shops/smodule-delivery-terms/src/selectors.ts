import {CartService} from '@lmco/cart-service';
import type {StateSource} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import type {DeliveryConditions, NextDelivery} from '@lmco/smodule-stores';
import {isDCSEntry} from './format/is-dcs-entry';
import {dcsStorage} from './ids';
import {toNextDelivery} from './labels';
import {envPicker} from './order-params';
import {genMapKey} from './state';
import type {ShippingMethod, StoreTermsSubscriber, TermsEntry} from './types';

/** What delivery from a store costs now, in roubles. */
export type DeliveryTerms = DeliveryConditions;

export type WithDeliveryTerms<Store> = Store & {
  readonly deliveryConditions?: DeliveryTerms | undefined;
};

/** Names a store, and a method where it isn't the one by which its goods go now. */
type StoreAndMethod = {readonly storeId: number; readonly shippingMethod?: ShippingMethod | undefined};

/** What a request for the store's terms says, whichever engine keeps the cart. */
export const getRequestParams = (from: StateSource, storeId: number) =>
  CartService.isEnabled
    ? CartService.getStoreConditionsRequestParams(storeId)
    : envPicker.getStoreConditionsRequestParams(from, {storeId});

const findEntry = (
  from: StateSource,
  {storeId, shippingMethod = getRequestParams(from, storeId).shippingMethod}: StoreAndMethod,
): TermsEntry | undefined => dcsStorage.read(from)?.stores[genMapKey(storeId, shippingMethod)];

const makeReader = (from: StateSource) => ({
  /** The store's terms for the way in which its goods go now. */
  getEntry: ({storeId}: {readonly storeId: number}) => findEntry(from, {storeId}),
  getDCSEntry: (flags: StoreAndMethod) => findEntry(from, flags),
  /** The same with what the store's goods in the cart cost together, in roubles. */
  getDCSEntryReq: (
    store: StoreAndMethod,
  ): {readonly entry: TermsEntry | undefined; readonly cartAmount: number} => ({
    entry: findEntry(from, store),
    cartAmount: getRequestParams(from, store.storeId).cartTotal,
  }),
  /** Several places may hear of a store by the same message: the first of them speaks to the customer. */
  isSpeaker: ({storeId, moduleId, resultMsg}: StoreTermsSubscriber): boolean =>
    dcsStorage
      .read(from)
      ?.storeSubscribers.find(other => other.storeId === storeId && other.resultMsg === resultMsg)
      ?.moduleId === moduleId,
});

type StoreRecord = {
  readonly id: number | string;
  readonly defaultShippingMethod?: string | null | undefined;
  readonly nextDelivery?: NextDelivery | null | undefined;
  readonly deliveryConditions?: DeliveryTerms | undefined;
};

// Lists draw a card again only when its record is another one.
const merged = new WeakMap<object, {readonly entry: TermsEntry; readonly store: object}>();

const getConditions = ({conditions, store, cartTotal = 0}: TermsEntry): DeliveryTerms => {
  const {deliveryPrice, minDeliveryPrice, maxDeliveryPrice, surgeOn} = conditions;
  // As soon as something lies in the cart its own price is what counts.
  const isCounted = cartTotal > 0 && cartTotal >= conditions.minCartAmount;
  return {
    minDeliveryPrice: isCounted ? deliveryPrice : minDeliveryPrice,
    maxDeliveryPrice: isCounted ? deliveryPrice : maxDeliveryPrice,
    surge: surgeOn,
    isDisabledBySurge: store.isDisabledBySurge,
  };
};

const mergeTerms = <Store extends StoreRecord>(store: Store, entry: TermsEntry): WithDeliveryTerms<Store> => {
  const known = merged.get(store);
  if (known?.entry === entry) return known.store as WithDeliveryTerms<Store>;
  const {estimateMinutesMin = 0, estimateMinutesMax = 0} = entry.conditions.nextDelivery ?? {};
  const withTerms = {
    ...store,
    ...toNextDelivery(entry, store.nextDelivery),
    deliveryConditions: getConditions(entry),
    schedule: entry.store.schedule,
    onDemand: entry.store.onDemand,
    estimateMinutesMin,
    estimateMinutesMax,
  };
  merged.set(store, {entry, store: withTerms});
  return withTerms;
};

/** The same stores with the terms that are known best: those that were asked for with the cart at hand. */
const mergeDeliveryTerms = <Store extends StoreRecord>(
  stores: readonly Store[],
  from: StateSource,
): readonly WithDeliveryTerms<Store>[] =>
  stores.map(store => {
    const isPickup = store.defaultShippingMethod === EShippingMethodKind.PICKUP;
    const shippingMethod = isPickup ? EShippingMethodKind.PICKUP : EShippingMethodKind.COURIER;
    const entry = findEntry(from, {storeId: Number(store.id), shippingMethod});
    // What came with another list is no newer than what came with this one.
    const isBetter = entry && (isDCSEntry(entry) || !store.deliveryConditions);
    return isBetter ? mergeTerms(store, entry) : store;
  });

export const publicDCSStorageSelectors = {
  fromEnv: makeReader,
  fromStateProvider: makeReader,
  mergeDeliveryTermsToStores: mergeDeliveryTerms,
  mergeDeliveryTermsToRestaurants: mergeDeliveryTerms,
};
