import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeDispatchEffect, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {ECategoryViewedSource} from '@lmco/smodule-analytics';
import {getChosenStoreFromEnv, publicChosenStoreApi} from '@lmco/smodule-chosen-store';
import {FeatureFlags, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {EScreens, makeNavigateEffect, storeScreenName} from '@lmco/smodule-navigation';
import {
  checkTaxonAge,
  ETaxonsState,
  getMainTaxonsList,
  getTaxonsEntry,
  openTaxonAbove,
  publicApi as publicTaxonsApi,
} from '@lmco/smodule-taxons';
import {makeCategoryShowedAnalyticEffect} from '../analytics';
import type {CatalogFlags} from '../ids';
import {checkIsRecsMsg, recsMsgs} from '../waterfall/messages';
import {disposeRecs, recsMsgsUpdaters, startRecs} from '../waterfall/recs';
import type {CommonMsg, Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';
import {makeState} from './state';

type CatalogEnv = Env<CatalogFlags>;

const load = (storeId: number | undefined, isForced = false): Effects =>
  storeId === undefined ? none() : publicTaxonsApi.loadStoreTaxons({storeId, isForced});

const copyLoadedTaxons = (state: State, env: Pick<Env, 'state'>): State => {
  const entry = getTaxonsEntry(env, state.storeId);
  return {
    ...state,
    taxonsStateType: entry?.type ?? ETaxonsState.InitialLoading,
    error: entry?.data.error,
    mainTaxons: getMainTaxonsList(entry),
  };
};

export const init = (env: CatalogEnv): Update<State> => {
  const {storeId: given, isAdditionalOrderFlow} = env.flags;
  const isStoreSetByCaller = given !== undefined;
  const storeId = given ?? getChosenStoreFromEnv(env)?.serverId;
  const [{enabled: isWaterfall}, track] = publicFeatureFlagsApi.getFeatureState(
    FeatureFlags.CATALOG_WATERFALL,
  );
  const [state, recs] = startRecs(
    copyLoadedTaxons(makeState({storeId, isStoreSetByCaller, isAdditionalOrderFlow, isWaterfall}), env),
  );
  return pair(state, [
    track,
    recs,
    publicTaxonsApi.subscribe(env.id, msgs.taxonsChanged.type),
    isStoreSetByCaller
      ? none()
      : publicChosenStoreApi.subscribeToChosenStoreId({
          moduleId: env.id,
          resultMsg: msgs.chosenStoreChanged.type,
        }),
    load(storeId),
  ]);
};

export const onDispose = (state: State, env: CatalogEnv): Effects => [
  disposeRecs(state),
  publicTaxonsApi.unsubscribe(env.id),
  publicChosenStoreApi.unsubscribeFromChosenStoreId(env.id),
];

const commonUpdaters = makeUpdate<State, CommonMsg, CatalogEnv>({
  taxonsChanged: (state, _, env) => startRecs({...copyLoadedTaxons(state, env), isRefreshing: false}),

  chosenStoreChanged: (state, _, env) => {
    const storeId = getChosenStoreFromEnv(env)?.serverId;
    if (storeId === state.storeId) return next(state);
    const [changed, recs] = startRecs(copyLoadedTaxons(makeState({...state, storeId}), env));
    return pair(changed, [disposeRecs(state), load(storeId), recs]);
  },

  refresh: (state, _, env) =>
    pair({...state, isRefreshing: state.taxonsStateType === ETaxonsState.Loaded}, [
      load(state.storeId, state.taxonsStateType !== ETaxonsState.Failed),
      state.recs.isStarted ? makeDispatchEffect(recsMsgs.REFRESH_RECS_PRODUCTS(), env.id) : none(),
    ]),

  taxonPressed: (state, taxon, env) => {
    const {storeId, mainTaxons} = state;
    if (storeId === undefined) return next(state);
    const catalogAnalyticsParams = {
      source: ECategoryViewedSource.Catalogue,
      sourceIdentifier: '',
      position: mainTaxons.findIndex(({id}) => id === taxon.id),
    };
    const invoker = {moduleId: env.id, resultMsg: msgs.taxonAgeChecked.type};
    return pair(state, checkTaxonAge({taxon, storeId, catalogAnalyticsParams}, invoker));
  },
  taxonAgeChecked: (state, {extra}) => pair(state, openTaxonAbove(extra)),

  searchPressed: state =>
    pair(
      state,
      makeNavigateEffect({
        name: EScreens.SEARCH_SCREEN,
        params: {storeId: state.storeId, source: ECategoryViewedSource.Catalogue},
      }),
    ),
  navigateToStoreScreen: state => pair(state, makeNavigateEffect({name: storeScreenName})),

  categoryShowed: state => pair(state, makeCategoryShowedAnalyticEffect(state)),
});

export const update = (msg: Msg, state: State, env: CatalogEnv): Update<State> =>
  checkIsRecsMsg(msg) ? recsMsgsUpdaters(msg, state, env) : commonUpdaters(msg, state, env);
