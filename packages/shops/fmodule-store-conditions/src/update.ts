import type {Effects, Update} from '@lmco/core-runtime';
import {makeDisposeEffect, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {EPickupStoresScreensZERP2, NEAREST_CITY_ID_NUMBER} from '@lmco/fmodule-modal-pickup-store-select';
import {publicChosenStoreApi} from '@lmco/smodule-chosen-store';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import {publicTermsChangedApi} from '@lmco/smodule-delivery-details';
import type {StoreTermsNotification} from '@lmco/smodule-delivery-terms';
import {publicDCSStorageApi, publicDCSStorageSelectors} from '@lmco/smodule-delivery-terms';
import {EScreens, makeNavigateEffect} from '@lmco/smodule-navigation';
import {getStoresAt} from '@lmco/smodule-stores';
import {canPayWithBonuses, connectBonuses, resubscribeIfDisabled, sendTermsToBonuses} from './bonuses';
import {DELIVERY_TERMS_SCREENS} from './ids';
import type {Msg} from './messages';
import {msgs, termsMsgs} from './messages';
import type {TermsEnv} from './rendered';
import {handleDeliveryForVektoStateChange, handleTermsChange, track} from './rendered';
import type {LoadedState, State} from './state';
import {pickSharedFields} from './state';

const makeSubscriber = ({storeId}: Pick<State, 'storeId'>, env: TermsEnv) => ({
  storeId,
  moduleId: env.id,
  resultMsg: msgs.storeSubscriberMessage.type,
});

export const init = (env: TermsEnv): Update<State> => {
  const {storeId} = env.flags;
  return pair(
    {
      type: 'loading',
      storeId,
      isFocused: false,
      areBonusesStarting: false,
      renderId: env.randomUuid,
      isRenderedAnalyticsSentMap: {},
      isDeliveryForVaraZizirEnabled: false,
      features: {isLinearLadderEnabled: true},
    },
    publicDCSStorageApi.subscribeToStore(makeSubscriber({storeId}, env)),
  );
};

export const onDispose = ({deliveryForVaraZizirInstanceId: bonuses}: State, env: TermsEnv): Effects => [
  publicDCSStorageApi.unsubscribeFromStore(env.id),
  bonuses ? makeDisposeEffect({instanceModuleId: bonuses}) : none(),
];

const makeLoadingState = (state: State): State => ({
  ...pickSharedFields(state),
  type: 'loading',
  storeId: state.storeId,
});

const fail = (state: State): State => ({...pickSharedFields(state), type: 'error', storeId: state.storeId});

const refresh = ({storeId}: State, env: TermsEnv): Effects =>
  publicDCSStorageApi.refreshStoreConditions({
    storeId,
    force: true,
    invoker: {moduleId: env.id, resultMsg: msgs.refreshed.type},
  });

const refreshIfStale = ({storeId}: State): Effects => publicDCSStorageApi.refreshStoreConditions({storeId});

const updateTerms = (
  state: State,
  {storeId, shippingMethod, type, entry}: StoreTermsNotification,
  env: TermsEnv,
) => {
  if (storeId !== state.storeId) return next(state);
  if (!entry) return next(type === 'error' ? fail(state) : makeLoadingState(state));
  const {refreshTimestamp: _, ...terms} = entry;
  const [loadedState, bonusEffects] = sendTermsToBonuses({
    ...pickSharedFields(state),
    type: 'loaded',
    storeId,
    shippingMethod,
    ...terms,
  });
  return handleTermsChange(
    {...loadedState, isDeliveryForVaraZizirEnabled: canPayWithBonuses(loadedState, env)},
    env,
    state.isFocused,
    [bonusEffects, notifyCustomer(state, loadedState, env)],
  );
};

/** Updates whether bonuses can pay for the delivery. Also called when it turns out that there are none. */
const updateBonuses = (state: State, env: TermsEnv, effects: Effects): Update<State> => {
  if (state.type !== 'loaded') return pair(state, effects);
  const changed = {...state, isDeliveryForVaraZizirEnabled: canPayWithBonuses(state, env)};
  return state.isFocused ? handleDeliveryForVektoStateChange(changed, env, effects) : pair(changed, effects);
};

/**
 * Tells the customer about changed terms, on any screen of the store except the cart, which shows them
 * itself.
 */
const notifyCustomer = (before: State, after: LoadedState, env: TermsEnv): Effects =>
  publicDCSStorageSelectors.fromEnv(env).notifiesCustomer(makeSubscriber(after, env)) &&
  env.currentRoute?.name !== EScreens.CART_SCREEN
    ? publicTermsChangedApi.showTermsChange({
        before,
        after,
        infoPress: {moduleId: env.id, resultMsg: termsMsgs.deliveryMethodChangedInfoPress.type},
      })
    : none();

/** Changes the delivery method within the same retailer. That may lead to another store. */
const changeDeliveryMethod = (state: LoadedState, method: EShippingMethodKind, env: TermsEnv): Effects => {
  const shippingAddress = getLastShippingAddress(env);
  if (!shippingAddress || method === state.shippingMethod) return none();
  const {retailerId} = state.store;
  const analyticsParams = {source: env.flags.source};
  if (method === EShippingMethodKind.PICKUP) {
    return makeNavigateEffect({
      name: EPickupStoresScreensZERP2.PICKUP_STORES_MODAL,
      params: {
        retailerId,
        cityIdConst: NEAREST_CITY_ID_NUMBER,
        shipAddress: shippingAddress,
        analyticsParams,
        needNavigateToDetails: false,
      },
    });
  }
  const storeAtAddress = getStoresAt(env, shippingAddress).find(
    store => store.retailerId === String(retailerId),
  );
  return storeAtAddress
    ? publicChosenStoreApi.selectStore({
        storeId: storeAtAddress.serverId,
        store: storeAtAddress,
        shippingAddress,
        shippingMethod: method,
        needNavigateToDetails: false,
        analyticsParams,
      })
    : publicChosenStoreApi.selectStoreWithInitialDeeplink({
        retailerId,
        address: shippingAddress,
        shippingMethod: method,
      });
};

export const update = makeUpdate<State, Msg, TermsEnv>({
  storeSubscriberMessage: updateTerms,
  setStoreTerms: updateTerms,

  setFocused: (state, isFocused, env) => {
    const changed: State = {...state, isFocused};
    if (!isFocused || state.isFocused) return next(changed);
    const [withRenderedTerms, effects] = handleTermsChange(changed, env, true);
    const [withReportedTerms, more] = handleDeliveryForVektoStateChange(withRenderedTerms, env, effects);
    // Terms that have failed while the screen wasn't focused are requested again. Terms that are loading
    // needn't be.
    if (withReportedTerms.type === 'error')
      return pair(makeLoadingState(withReportedTerms), [more, refresh(withReportedTerms, env)]);
    return pair(
      withReportedTerms,
      withReportedTerms.type === 'loaded' ? [more, refreshIfStale(withReportedTerms)] : more,
    );
  },

  refresh: (state, _, env) =>
    pair(state.type === 'error' ? makeLoadingState(state) : state, refresh(state, env)),
  // New terms arrive by subscription. This only handles the case that there won't be any.
  refreshed: (state, answer) =>
    next(state.type === 'loading' && !answer.ok && answer.error.code !== 'outdated' ? fail(state) : state),

  shippingMethodPress: (state, method, env) =>
    pair(state, state.type === 'loaded' ? changeDeliveryMethod(state, method, env) : none()),

  detailsPress: (state, _, env) =>
    pair(state, [
      track('Delivery Terms Clicked', state, env),
      makeNavigateEffect({
        name: DELIVERY_TERMS_SCREENS.ETA_MODAL,
        params: {storeId: state.storeId, source: env.flags.source, renderId: state.renderId},
      }),
    ]),
  serviceDetailsPress: (state, _, env) => pair(state, track('Service Fee Details Clicked', state, env)),
  deliveryMethodChangedInfoPress: (state, _, env) =>
    pair(state, [
      track('Delivery Method Change Info Clicked', state, env),
      makeNavigateEffect({
        name: DELIVERY_TERMS_SCREENS.DELIVERY_TERMS_LANDING_SCREEN,
        params: {flags: {anchor: 'couriers'}},
      }),
    ]),

  deliveryForVaraZizirSpawned: (state, answer, env) => {
    const id = answer.ok ? answer.instanceId : undefined;
    const withBonusesId = {...state, areBonusesStarting: false, deliveryForVaraZizirInstanceId: id};
    return updateBonuses(
      withBonusesId,
      env,
      id === undefined ? none() : connectBonuses(withBonusesId, id, env),
    );
  },
  deliveryForVaraZizirChanged: (state, _, env) =>
    updateBonuses(state, env, resubscribeIfDisabled(state, env)),
});
