/*
 * Holds the state of a shop's page shown as one flat list and answers its messages. init lays the
 * departments out into taxons and list rows, and new screen data goes through the same layout only
 * when the departments have changed. Choices of a category update the active taxon and are
 * tracked, while other presses become navigation effects. Instances spawned for the page are
 * remembered by id so that onDispose can end them.
 */
import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeDisposeEffect, makeUpdate, next, pair} from '@lmco/core-runtime';
import {getIsAgeConfirmed, publicAdultApi} from '@lmco/smodule-adult';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {FeatureFlags, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {EScreens, makeGoBackEffect, makeNavigateEffect} from '@lmco/smodule-navigation';
import type {Flags} from './ids';
import {HOME_FLAT_TAXONS_MODAL} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {makeRows} from './rows';
import type {State} from './state';

type FlatEnv = Env<Flags>;

/**
 * Taxons and rows come from the same filtered list, so a header's index is also the place of its
 * taxon. With goods in the first and third of three departments, the third gets index 1 in both.
 */
const layOut = ({store, departments}: Flags) => {
  // Drops departments whose goods are missing as well as those with an empty list; otherwise a
  // header would stand over nothing.
  const filled = departments.filter(({products}) => products?.length);
  const taxons = filled.map(({id, name}) => ({id, name}));
  // The departments are kept as they came, unfiltered: later data is compared with them by
  // reference, and a filtered copy would never match, so the list would be laid out anew each
  // time.
  return {store, departments, taxons, listData: makeRows(filled)};
};

export const init = (env: FlatEnv): Update<State> => {
  // The second of the pair is an effect and does nothing until it is returned with the state
  // below.
  const [cart, trackCart] = publicFeatureFlagsApi.getFeatureState(FeatureFlags.IS_CART_SERVICE_ENABLED);
  const shown = layOut(env.flags);
  return pair(
    {
      ...shown,
      activeTaxonId: shown.taxons[0]?.id,
      isCartServiceEnabled: cart.enabled,
      isAgeConfirmed: getIsAgeConfirmed(env),
    },
    [trackCart, publicAdultApi.addSubscriber(msgs.adultUpdated.type, env.id)],
  );
};

/**
 * The two instances may never have been spawned, or their spawning may have failed; then there is
 * no id and nothing to dispose of.
 */
export const onDispose = ({badgesModuleInstanceId, dcsInstanceId}: State, env: FlatEnv): Effects => [
  publicAdultApi.removeSubscriber(env.id),
  ...[badgesModuleInstanceId, dcsInstanceId].flatMap(instanceModuleId =>
    instanceModuleId ? [makeDisposeEffect({instanceModuleId})] : [],
  ),
];

/**
 * The event's own data is spread last, so a key such as storeId in it would replace the store's.
 */
const track = (eventName: string, {store}: State, data: Readonly<Record<string, unknown>>): Effects =>
  publicAnalyticsApi.trackEvent({
    eventName,
    eventData: {storeId: store.serverId, retailerId: store.retailer.serverId, ...data},
  });

/**
 * Gives back the very same state and no effects.
 */
const stay = (state: State): Update<State> => next(state);

export const update = makeUpdate<State, Msg, FlatEnv>({
  adultUpdated: (state, _, env) => next({...state, isAgeConfirmed: getIsAgeConfirmed(env)}),

  // Prices change, goods run out, and at another address the same shop sends them from another store.
  prepareScreenDataComplete: (state, {store, departments}) =>
    next(departments === state.departments ? {...state, store} : {...state, ...layOut({store, departments})}),

  cardPressed: (state, {id}) =>
    pair(
      state,
      makeNavigateEffect({
        name: EScreens.PRODUCT_STACK,
        params: {screen: EScreens.PRODUCT_SCREEN, params: {productId: id}},
      }),
    ),

  openTaxonsModal: (state, _, env) =>
    pair(state, makeNavigateEffect({name: HOME_FLAT_TAXONS_MODAL, params: {instanceID: env.id}})),

  // Pressing the same category twice must scroll twice. The index alone wouldn't change, so the
  // count grows with each press: {index: 2, count: 1} is followed by {index: 2, count: 2}.
  taxonInModalPressed: (state, {index, id}) =>
    pair({...state, activeTaxonId: id, target: {index, count: (state.target?.count ?? 0) + 1}}, [
      makeGoBackEffect(),
      track('Category Viewed', state, {categoryId: id, sourceType: 'modal'}),
    ]),

  // Unlike a press in the modal, this leaves target alone, so no new scrolling is asked for when
  // the category changed by viewing.
  categoryViewed: (state, {id, sourceType}) =>
    pair({...state, activeTaxonId: id}, track('Category Viewed', state, {categoryId: id, sourceType})),

  // A failed spawn leaves the state without an id.
  badgesModuleSpawned: (state, answer) =>
    next(answer.ok ? {...state, badgesModuleInstanceId: answer.instanceId} : state),
  dcsModuleSpawned: (state, answer) => next(answer.ok ? {...state, dcsInstanceId: answer.instanceId} : state),

  // The page around the list answers these.
  backPressed: stay,
  searchPressed: stay,
  changeAddressPressed: stay,
  openPickupMap: stay,
  refresh: stay,
  storeSelected: stay,
  syncShippingMethodKind: stay,
  csShippingMethodSwitcherSpawned: stay,
  chosenStoreIdChanged: stay,
  authStateChanged: stay,
  mainPageViewed: stay,

  // Awaits its feature: smodule-product-card, with plus, heart and badges, and what it shows of the cart.
  addToCart: stay,
  removeFromCart: stay,
  likeProduct: stay,
  openCustomInput: stay,
  lineItemsChanged: stay,
  cartItemsChanged: stay,
  receiveDeleteShipment: stay,
  orderChanged: stay,
  favoritesUpdate: stay,
  badgesLoaded: stay,
  updateCardDataComplete: stay,
  previousOrderLoaded: stay,
  viewableItemsChanged: stay,
});
