import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {openSearchFromCategory} from '@lmco/fmodule-product-centric-search';
import {ECategoryViewedSource} from '@lmco/smodule-analytics';
import {EScreens, makeNavigateEffect} from '@lmco/smodule-navigation';
import {getIsBannerVisible, publicPromocodeTimeredBannerApi} from '@lmco/smodule-promocode-timered-banner';
import type {TaxonParams, TaxonsKey} from '@lmco/smodule-taxons';
import {
  checkTaxonAge,
  ETaxonsState,
  getTaxonByIdFromHolderState,
  getTaxonsByIdFromHolderState,
  getTaxonsEntry,
  getTaxonsHolderState,
  leaveTaxon,
  openTaxonAbove,
  publicApi as publicTaxonsApi,
} from '@lmco/smodule-taxons';
import {trackCategoryViewed} from '../analytics';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';
import {emptyTaxonsState, makeState, updatePromocodeBannerVisibility, updateTaxonsData} from './state';

type TaxonEnv = Env<TaxonParams>;

/** Returns the key of the categories in the cache: a store, or the label of all stores of a kind. */
const getTaxonsKey = ({storeId, label}: TaxonParams): TaxonsKey | undefined => storeId || label;

const load = ({storeId, label, lat = 0, lon = 0}: TaxonParams, isForced = false): Effects =>
  label && !storeId
    ? publicTaxonsApi.loadTaxons({label, isCollectState: true, coords: {lat, lon}})
    : publicTaxonsApi.loadStoreTaxons({storeId, isForced});

/** Copies the loaded category and its subcategories into the state. */
const copyLoadedTaxons = (state: State, env: Pick<TaxonEnv, 'state' | 'flags'>): State => {
  const {taxonId} = state;
  const key = getTaxonsKey(env.flags);
  const type = getTaxonsEntry(env, key)?.type;
  if (type === ETaxonsState.Failed) return {...emptyTaxonsState(state), hasFailed: true};
  if (type === ETaxonsState.Empty) return {...emptyTaxonsState(state), hasFailed: false};
  if (type !== ETaxonsState.Loaded) return {...state, isLoading: true, hasFailed: false};
  const holder = getTaxonsHolderState(env);
  const selectedTaxon = getTaxonByIdFromHolderState(holder, key, taxonId) ?? undefined;
  return updateTaxonsData(
    {...state, hasFailed: false},
    {
      selectedTaxon,
      parentTaxon: getTaxonByIdFromHolderState(holder, key, selectedTaxon?.parentId) ?? undefined,
      taxons: getTaxonsByIdFromHolderState(holder, key, taxonId),
      isLoading: false,
      isRefreshing: false,
    },
  );
};

export const init = (env: TaxonEnv): Update<State> => {
  const {storeId, taxonId} = env.flags;
  const state = updatePromocodeBannerVisibility(makeState(storeId, taxonId), getIsBannerVisible(env));
  return pair(copyLoadedTaxons(state, env), [
    publicTaxonsApi.subscribe(env.id, msgs.TAXONS_CHANGED.type),
    publicPromocodeTimeredBannerApi.subscribe(
      'visibilityStatusChanged',
      env.id,
      msgs.PROMOCODE_BANNER_VISIBILITY_CHANGED.type,
    ),
    load(env.flags),
  ]);
};

export const onDispose = (_: State, env: TaxonEnv): Effects => [
  publicTaxonsApi.unsubscribe(env.id),
  publicPromocodeTimeredBannerApi.unsubscribe('visibilityStatusChanged', env.id),
];

export const update = makeUpdate<State, Msg, TaxonEnv>({
  TAXONS_CHANGED: (state, _, env) => next(copyLoadedTaxons(state, env)),

  REFRESH_TAXONS: (state, _, env) =>
    pair({...state, isRefreshing: !state.hasFailed && !env.flags.label}, load(env.flags, !state.hasFailed)),

  PRESS_TAXONS: (state, taxon, env) => {
    const {storeId, taxons} = state;
    const {label, lat, lon, shippingMethod} = env.flags;
    const catalogAnalyticsParams = {
      source: ECategoryViewedSource.UpperCategory,
      sourceIdentifier: state.taxonId,
      position: taxons.findIndex(({id}) => id === taxon.id),
    };
    const invoker = {moduleId: env.id, resultMsg: msgs.CHECK_ADULT_SUCCESS.type};
    return pair(
      state,
      checkTaxonAge({taxon, storeId, label, lat, lon, shippingMethod, catalogAnalyticsParams}, invoker),
    );
  },
  CHECK_ADULT_SUCCESS: (state, {extra}) => pair(state, openTaxonAbove(extra)),

  NAVIGATE_TO_SEARCH: (state, _, env) =>
    pair(
      state,
      openSearchFromCategory(env.flags, env) ??
        makeNavigateEffect({
          name: EScreens.SEARCH_SCREEN,
          params: {storeId: state.storeId, source: ECategoryViewedSource.Catalogue},
        }),
    ),
  NAVIGATE_TO_TAXONS_SEARCH: (state, {params, analyticsParams}) =>
    pair(
      state,
      makeNavigateEffect({
        name: EScreens.SEARCH_SCREEN,
        params: {storeId: state.storeId, taxonId: state.taxonId, ...params, analyticsParams},
      }),
    ),
  GO_BACK: (state, _, env) => pair(state, leaveTaxon(state.storeId, env)),

  CATEGORY_VIEWED: (state, {params}, env) => pair(state, trackCategoryViewed(state, params, env)),

  PROMOCODE_BANNER_VISIBILITY_CHANGED: (state, _, env) =>
    next(updatePromocodeBannerVisibility(state, getIsBannerVisible(env))),
});
