import type {AnswerType, Effects, Env, Invoker, Result} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import {EShippingMethodKind} from '@lmco/core-utils';
import {MapScreenName} from '@lmco/fmodule-address-map';
import {publicAdultApi} from '@lmco/smodule-adult';
import {EAddressSource} from '@lmco/smodule-analytics';
import {getIsAuthorizedFromEnv} from '@lmco/smodule-auth';
import {publicChosenStoreApi} from '@lmco/smodule-chosen-store';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {Store} from '@lmco/smodule-stores';
import type {StoreListFlags} from './ids';
import type {PresentedStore} from './presentation';
import {PICKUP} from './shipping-tabs';

// Effects of presses in a list of stores, shared by both screens with such a list.

const NO_ADDRESS: ShipAddress = {city: '', street: '', building: '', lat: 0, lon: 0};

/** Returns the address that the list was opened for. */
export const getListAddress = (env: Pick<Env<StoreListFlags>, 'state' | 'flags'>): ShipAddress =>
  env.flags.shippingAddress ?? getLastShippingAddress(env) ?? NO_ADDRESS;

type ListContext = {readonly storeType: string; readonly shippingAddress: ShipAddress};

/** Signed-in customers choose one of their addresses, guests choose a place on the map. */
export const makeOpenAddressEffect = (
  env: Pick<Env, 'state'>,
  {storeType, shippingAddress}: ListContext,
): Effects =>
  getIsAuthorizedFromEnv(env)
    ? makeNavigateEffect({
        name: 'ACCOUNT_ADDRESS_LIST_SCREEN',
        params: {analyticsParams: {source: EAddressSource.shopSelection}},
      })
    : makeNavigateEffect({
        name: MapScreenName,
        params: {
          showBackButton: true,
          shipAddress: shippingAddress,
          storeType,
          analyticsParams: {source: EAddressSource.shopSelection},
        },
      });

/** Categories of alcohol and adult products, which can't be searched across stores. */
export const MULTIRETAILER_SEARCH_STORES_CATEGORIES_BLACK_LIST: readonly string[] = [
  'sale_alcohol',
  'unusual_import',
  '18plus',
  'alcohol',
];

export const isSearchOffered = (storeType: string): boolean =>
  !MULTIRETAILER_SEARCH_STORES_CATEGORIES_BLACK_LIST.includes(storeType);

/**
 * Returns `undefined` for delivery. The list starts with it, so it doesn't mean that the customer wants to
 * change a pickup order.
 */
const getRequestedMethod = (shippingMethod: string) =>
  shippingMethod === PICKUP ? EShippingMethodKind.PICKUP : undefined;

type Search = ListContext & {readonly shippingMethod: string};

export const makeOpenSearchEffect = ({storeType, shippingAddress, shippingMethod}: Search): Effects =>
  makeNavigateEffect({
    name: 'MultiRetailSearch',
    params: {
      shipAddress: shippingAddress,
      storesCategory: storeType,
      shippingMethod: getRequestedMethod(shippingMethod),
    },
  });

type AgeCheckInvoker = {
  readonly moduleId: string;
  readonly resultMsg: AnswerType<{readonly extra: PresentedStore}>;
  readonly rejectMsg: AnswerType<{readonly extra: PresentedStore}>;
};

/** Some stores are only for adults. */
export const makeCheckAgeEffect = (
  store: PresentedStore,
  source: string | undefined,
  {moduleId, resultMsg, rejectMsg}: AgeCheckInvoker,
): Effects =>
  publicAdultApi.checkIsAdult({
    type: 'show_stores',
    analyticParams: {productSku: [], source: source ?? '', type: 'stores_list'},
    entityToCheck: 'STORE',
    storeId: store.id,
    invoker: {resultMsg, targetModuleId: moduleId, extra: store},
    rejectInvoker: {resultMsg: rejectMsg, targetModuleId: moduleId, extra: store},
  });

type Selection = {
  readonly storeId: number;
  /** If the store is known, its screen opens without another request. */
  readonly store: Store | undefined;
  readonly shippingAddress: ShipAddress;
  readonly shippingMethod: string;
  readonly source: string | undefined;
};

/** Selects the store and opens its screen. */
export const makeSelectStoreEffect = (
  {storeId, store, shippingAddress, shippingMethod, source}: Selection,
  invoker: Invoker<Result<unknown, unknown>>,
): Effects =>
  publicChosenStoreApi.selectStore(
    {
      storeId,
      store,
      shippingAddress,
      shippingMethod: getRequestedMethod(shippingMethod),
      analyticsParams: {source},
    },
    invoker,
  );
