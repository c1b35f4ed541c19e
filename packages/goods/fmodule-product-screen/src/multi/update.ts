import type {Effects, Env, Update} from '@lmco/core-runtime';
import {
  makeDispatchEffect,
  makeDisposeEffect,
  makeUpdate,
  next,
  none,
  pair,
  stringifyJSON,
} from '@lmco/core-runtime';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import {track} from '../screen/analytics';
import {publicApi} from '../screen/api';
import {productScreen} from '../screen/ids';
import {msgs as productMsgs} from '../screen/messages';
import {t} from '../texts';
import {getMulticardBlockViewedParams, getMulticardOptionClickedParams} from './analytics';
import type {Flags} from './ids';
import type {Msg, ProductChange} from './messages';
import {msgs, onProductChanged} from './messages';
import type {State} from './state';
import {
  isSameProduct,
  selectProductScreenInstanceById,
  updateCurrentProductId,
  updateInitState,
  updateNewProductScreenCreated,
  updateNextProductId,
  updateProductScreenDestroyed,
  updateProductScreenSpawned,
} from './state';

type MultiEnv = Env<Flags>;

const LOAD_ERROR_DURATION_MS = 5000;

const makeSnackbarShowLoadErrorEffect = (): Effects =>
  publicSnackbarApi.showSnackbar({
    text: t('labels.productScreenLoadError'),
    options: {timeout: LOAD_ERROR_DURATION_MS},
  });

export const init = (env: MultiEnv): Update<State> => {
  const productId = env.flags.initialProductId;
  // The first product loads in the same way as every variant after it.
  return pair(
    updateInitState(productId),
    makeDispatchEffect(onProductChanged({productId, groupsScrollX: {}}), env.id),
  );
};

const trackVariantPick = ({productSku, data, clickedItem}: ProductChange): Effects =>
  productSku && data && clickedItem
    ? track('Multicard Option Clicked', getMulticardOptionClickedParams(productSku, data, clickedItem))
    : none();

const disposeAllInstances = ({productScreenInstanceIds, loadingInstanceIds}: State): Effects =>
  [...Object.values(productScreenInstanceIds), ...Object.values(loadingInstanceIds)].map(instanceModuleId =>
    makeDisposeEffect({instanceModuleId}),
  );

export const onDispose = disposeAllInstances;

const handle = makeUpdate<State, Msg, MultiEnv>({
  ON_PRODUCT_CHANGED: (state, change, env) => {
    const {productId, groupsScrollX} = change;
    if (isSameProduct(state.nextProductId, productId)) return next(state);
    if (selectProductScreenInstanceById(state, productId))
      return pair(updateCurrentProductId(state, productId, groupsScrollX), trackVariantPick(change));
    const picked = updateNextProductId(state, productId, groupsScrollX);
    // The variant was selected before and is still loading.
    if (state.loadingInstanceIds[productId]) return pair(picked, trackVariantPick(change));
    const isFromMultiProductScreen = Object.keys(state.productScreenInstanceIds).length > 0;
    const params = {...env.flags.params, productId, isFromMultiProductScreen};
    return pair(picked, [
      trackVariantPick(change),
      publicApi.spawnModule({params}, msgs.SPAWNED_PRODUCT_SCREEN.type, productId),
    ]);
  },

  SPAWNED_PRODUCT_SCREEN: (state, answer, env) =>
    answer.ok
      ? pair(
          updateProductScreenSpawned(state, answer.extra, answer.instanceId),
          publicApi.subscribeToLoadState(env.id, msgs.PRODUCT_SCREEN_LOADED.type, answer.instanceId),
        )
      : pair(updateProductScreenDestroyed(state, answer.extra), makeSnackbarShowLoadErrorEffect()),

  PRODUCT_SCREEN_LOADED: (state, {isSuccessfull, productId, instanceID}, env) => {
    const isFirst = Object.keys(state.productScreenInstanceIds).length === 0;
    // The first product stays even if it failed to load, because its screen shows the error and can retry.
    if (isSuccessfull || isFirst)
      return pair(
        updateNewProductScreenCreated(state, productId, instanceID),
        publicApi.removeSubscribeLoadState(env.id, instanceID),
      );
    return pair(updateProductScreenDestroyed(state, productId), [
      makeDisposeEffect({instanceModuleId: instanceID}),
      makeSnackbarShowLoadErrorEffect(),
    ]);
  },

  ON_PRODUCT_GROUP_VIEWED: (state, {productSku, data}) =>
    pair(state, track('Multicard Block Viewed', getMulticardBlockViewedParams(productSku, data))),

  DISPOSE_ALL_SCREENS: state => pair(state, disposeAllInstances(state)),

  // Variants that the customer has looked at before load again when they are selected.
  renew: state => {
    const {[state.currentProductId]: shown, ...others} = state.productScreenInstanceIds;
    if (!shown) return next(state);
    return pair({...state, productScreenInstanceIds: {[state.currentProductId]: shown}}, [
      productScreen.send(productMsgs.renew(), shown),
      Object.values(others).map(instanceModuleId => makeDisposeEffect({instanceModuleId})),
    ]);
  },
});

export const update = (msg: Msg, state: State, env: MultiEnv): Update<State> => {
  if (!(msg.type in msgs)) throw new Error(`Unknown ProductMultiScreen message: ${stringifyJSON(msg)}`);
  return handle(msg, state, env);
};
