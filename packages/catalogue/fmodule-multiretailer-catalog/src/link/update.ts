import {CartService} from '@lmco/cart-service';
import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeDispatchEffect, makeDisposeEffect, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {getIsAgeConfirmed, publicAdultApi, RestrictionEntity} from '@lmco/smodule-adult';
import {
  EAgeConfirmationCanceledSource,
  EAgeConfirmationCanceledType,
  ECategoryViewedSource,
  ProductActionSource,
} from '@lmco/smodule-analytics';
import {
  getCurrentOrderStateFromEnv,
  getLastShipAddress,
  makeWatchShipAddressEffect,
} from '@lmco/smodule-current-order';
import type {NavigationRoute} from '@lmco/smodule-navigation';
import {EScreens, makeResetEffect} from '@lmco/smodule-navigation';
import {publicRootApi} from '@lmco/smodule-root';
import type {Coords, ListedTaxon} from '@lmco/smodule-taxons';
import {
  ETaxonsState,
  getTaxonByIdFromHolderState,
  getTaxonsEntry,
  getTaxonsHolderState,
  publicApi as publicTaxonsApi,
} from '@lmco/smodule-taxons';
import type {CategoryLink} from '../ids';
import {toLocationParams} from '../place';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';

type LinkEnv = Env<CategoryLink>;

/** Returns the location of the delivery address, or `undefined` while there is no address. */
export const getCurrentAddressCoords = ({
  env,
  isCartServiceEnabled,
}: {
  readonly env: Pick<Env, 'state'>;
  readonly isCartServiceEnabled: boolean;
}): Coords | undefined => {
  const order = getCurrentOrderStateFromEnv(env);
  const address = isCartServiceEnabled ? CartService.getCurrentAddress() : order && getLastShipAddress(order);
  return address?.lat || address?.lon ? {lat: address.lat, lon: address.lon} : undefined;
};

const isSameLocation = (one: Coords | undefined, other: Coords): boolean =>
  one?.lat === other.lat && one.lon === other.lon;

const dispose = ({id}: LinkEnv): Effects => makeDisposeEffect({instanceModuleId: id});

/** Opens the products above the first screen of the app. */
const openProducts = ({id, flags, navigationRootState}: LinkEnv, coords: Coords): Effects => {
  const [first] = navigationRootState?.routes ?? [];
  if (!first) return none();
  const taxonId = Number(flags.categoryId);
  const params = {
    ...toLocationParams(flags.label, coords),
    taxonId,
    isCatalogFeedbacksCarousel: true,
    analyticsParams: {source: ProductActionSource.category, sourceIdentifier: taxonId},
    catalogAnalyticsParams: {source: ECategoryViewedSource.UpperCategory, sourceIdentifier: '', position: 0},
  };
  const catalog: NavigationRoute = {
    key: id,
    name: EScreens.CATALOG_STACK,
    params: {screen: EScreens.PRODUCTS_SCREEN, params},
  };
  return makeResetEffect({index: 1, routes: [first, catalog]});
};

const requestAgeConfirmation = ({id}: LinkEnv, {requirements}: ListedTaxon): Effects => {
  const invoker = {resultMsg: msgs.AdultUpdated.type, targetModuleId: id, extra: undefined};
  return publicAdultApi.checkIsAdult({
    type: EAgeConfirmationCanceledType.Show,
    storeId: 0,
    entityToCheck: RestrictionEntity.CATEGORY,
    ...(requirements ? {requirements} : {}),
    analyticParams: {
      productSku: [],
      source: EAgeConfirmationCanceledSource.CategoryOpen,
      type: EAgeConfirmationCanceledType.Show,
    },
    invoker,
    rejectInvoker: invoker,
  });
};

/** Takes the next step that the current state allows. */
const proceed = (state: State, _: unknown, env: LinkEnv): Update<State> => {
  const {label, categoryId} = env.flags;
  const coords = getCurrentAddressCoords({env, isCartServiceEnabled: state.isCartServiceEnabled});
  if (!coords || state.isAskingAge) return next(state);

  const entry = getTaxonsEntry(env, label);
  const isEntryOfLocation = entry !== undefined && isSameLocation(entry.data.coords, coords);
  const hasRequested = isSameLocation(state.requestedLocation, coords);
  // Retries a request that had failed before this link was opened.
  if (!isEntryOfLocation || (entry.type === ETaxonsState.Failed && !hasRequested)) {
    if (hasRequested) return next(state);
    return pair({...state, requestedLocation: coords}, [
      publicTaxonsApi.loadTaxons({label, isCollectState: true, coords}),
      state.requestedLocation ? none() : publicRootApi.processByHandlerStart(env.id),
    ]);
  }

  const end = publicRootApi.processByHandlerEnd(env.id);
  if (entry.type === ETaxonsState.Failed || entry.type === ETaxonsState.Empty)
    return pair(state, [end, dispose(env)]);
  if (entry.type !== ETaxonsState.Loaded) return next(state);
  const taxon = getTaxonByIdFromHolderState(getTaxonsHolderState(env), label, Number(categoryId));
  return taxon?.isAdult
    ? pair({...state, isAskingAge: true}, [end, requestAgeConfirmation(env, taxon)])
    : pair(state, [end, openProducts(env, coords), dispose(env)]);
};

export const init = (env: LinkEnv): Update<State> => {
  const isCartServiceEnabled = CartService.isEnabled;
  const {type} = isCartServiceEnabled ? msgs.CartServiceUpdated : msgs.CurrentOrderUpdated;
  return pair({isCartServiceEnabled}, [
    publicTaxonsApi.subscribe(env.id, msgs.TaxonsUpdated.type),
    makeWatchShipAddressEffect({resultMsg: type}),
    makeDispatchEffect({type, data: undefined}, env.id),
  ]);
};

export const onDispose = (_: State, env: LinkEnv): Effects => publicTaxonsApi.unsubscribe(env.id);

export const update = makeUpdate<State, Msg, LinkEnv>({
  CurrentOrderUpdated: proceed,
  CartServiceUpdated: proceed,
  TaxonsUpdated: proceed,
  AdultUpdated: (state, _, env) => {
    const coords = getCurrentAddressCoords({env, isCartServiceEnabled: state.isCartServiceEnabled});
    // Continues when there is an address again.
    if (!coords) return next({...state, isAskingAge: false});
    return pair(state, [getIsAgeConfirmed(env) ? openProducts(env, coords) : none(), dispose(env)]);
  },
});
