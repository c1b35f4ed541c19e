import type {Effects, Update} from '@lmco/core-runtime';
import {next, none, pair} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {makeAsyncAlertEffect} from '@lmco/effects-async-alert';
import {openSearch} from '@lmco/fmodule-search';
import {publicAdultApi} from '@lmco/smodule-adult';
import {EProductSource} from '@lmco/smodule-analytics';
import {publicChosenStoreApi} from '@lmco/smodule-chosen-store';
import type {PickupKind} from '@lmco/smodule-products';
import {getDeliveryMethod, getShopSelectedAnalytics} from './analytics';
import {findPickupOnlyKind} from './cart';
import {msgs} from './messages';
import type {SearchEnv} from './requests';
import {getAddress} from './requests';
import type {FoundStore, StateType} from './state';
import {getFoundStores, getShownQuery} from './state';
import {t} from './texts';

// Reactions to a press on a found store.

export const findStore = (state: StateType, storeId: string): FoundStore | undefined =>
  getFoundStores(state).find(({id}) => id === storeId);

/** Checks the customer's age before the store opens, because some stores are only for adults. */
export const checkAge = (state: StateType, storeId: string, env: SearchEnv): Effects => {
  const store = findStore(state, storeId);
  return store
    ? publicAdultApi.checkIsAdult({
        type: 'show_stores',
        analyticParams: {productSku: [], source: EProductSource.SearchMultiretail, type: 'stores_list'},
        entityToCheck: 'STORE',
        storeId: store.serverId,
        invoker: {resultMsg: msgs.storeAgeConfirmed.type, targetModuleId: env.id, extra: {storeId}},
      })
    : none();
};

const select = (
  state: StateType,
  storeId: string,
  env: SearchEnv,
  shippingMethod?: EShippingMethodKind,
): Update<StateType> => {
  const store = findStore(state, storeId);
  const shippingAddress = getAddress(state, env);
  if (!store || !shippingAddress) return next(state);
  const position = getFoundStores(state).indexOf(store) + 1;
  return pair(
    state,
    publicChosenStoreApi.selectStore({
      storeId: store.serverId,
      shippingAddress,
      shippingMethod,
      analyticsParams: getShopSelectedAnalytics(
        store,
        position,
        getDeliveryMethod(env),
        env.flags.storesCategory,
      ),
    }),
  );
};

/** Opens the store for pickup. */
export const handleChangeToPickup = (state: StateType, storeId: string, env: SearchEnv): Update<StateType> =>
  select(state, storeId, env, EShippingMethodKind.PICKUP);

export const handleChangeToDelivery = (
  state: StateType,
  storeId: string,
  env: SearchEnv,
): Update<StateType> => select(state, storeId, env, EShippingMethodKind.COURIER);

/** Asks for confirmation, because the switch to delivery removes products that couriers can't deliver. */
const confirmProductRemoval = (storeId: string, kind: PickupKind): Effects =>
  makeAsyncAlertEffect({
    title: t(`alcoDrugModal.${kind}.title`),
    message: t(`alcoDrugModal.${kind}.description`),
    buttons: [
      {text: t('alcoDrugModal.cancelButton'), style: 'cancel'},
      {
        text: t(`alcoDrugModal.${kind}.toDeliveryButton`),
        resultMsgType: msgs.switchToDeliveryConfirmed.type,
        payload: {storeId},
      },
    ],
    options: {cancelable: true},
  });

export const openStore = (state: StateType, storeId: string, env: SearchEnv): Update<StateType> => {
  const {shippingMethod} = env.flags;
  // A pickup order in this store stays one: opening the store doesn't mean that the customer wants delivery.
  if (!shippingMethod) return select(state, storeId, env);
  if (shippingMethod === EShippingMethodKind.PICKUP) return handleChangeToPickup(state, storeId, env);
  const pickupOnlyKind = findPickupOnlyKind(storeId);
  return pickupOnlyKind
    ? pair(state, confirmProductRemoval(storeId, pickupOnlyKind))
    : handleChangeToDelivery(state, storeId, env);
};

/** Opens the search inside one store, with all its results for the query. */
export const openSearchInStore = (state: StateType, storeId: string): Effects => {
  const store = findStore(state, storeId);
  if (!store) return none();
  const {serverId, retailer} = store;
  const query = getShownQuery(state);
  return openSearch({
    storeId: serverId,
    query,
    // The customer comes from a search in many stores, so the screen names this one.
    isShowLockedSearchScreen: true,
    retailer: {
      id: retailer.serverId,
      name: retailer.name,
      appearance: {
        logoImage: retailer.appearance?.logoImage ?? '',
        miniLogoImage: retailer.appearance?.miniLogoImage ?? '',
        backgroundColor: retailer.appearance?.backgroundColor ?? '',
      },
    },
    analyticsParams: {
      source: EProductSource.SearchMultiretail,
      storeId: serverId,
      sourceIdentifier: {query},
    },
  });
};
