import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeDispatchEffect, makeUpdate, next, pair} from '@lmco/core-runtime';
import {makeCategoryShowedAnalyticsEffect} from '@lmco/fmodule-catalog';
import {openProductCentricSearch} from '@lmco/fmodule-product-centric-search';
import {getIsAgeConfirmed} from '@lmco/smodule-adult';
import {ECategoryViewedSource} from '@lmco/smodule-analytics';
import {handleGoBack} from '@lmco/smodule-navigation';
import {publicApiNetInfo} from '@lmco/smodule-net-info';
import {
  checkTaxonAge,
  ETaxonsState,
  getTaxonsEntry,
  openTaxon,
  publicApi as publicTaxonsApi,
} from '@lmco/smodule-taxons';
import type {MultiretailerCatalogFlags} from '../ids';
import {toLocationParams} from '../place';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';
import {makeInitialState, updateTaxons} from './state';

type CatalogEnv = Env<MultiretailerCatalogFlags>;

const load = ({storeType, shippingAddress: {lat, lon}}: MultiretailerCatalogFlags): Effects =>
  publicTaxonsApi.loadTaxons({label: storeType, isCollectState: true, coords: {lat, lon}});

export const init = (env: CatalogEnv): Update<State> => {
  const {storeType, shippingAddress} = env.flags;
  const taxons = getTaxonsEntry(env, storeType);
  const isAgeConfirmed = getIsAgeConfirmed(env);
  return pair(makeInitialState({taxons, storeType, isAgeConfirmed, shippingAddress}), [
    publicTaxonsApi.subscribe(env.id, msgs.taxonsUpdated.type),
    publicApiNetInfo.subscribe(env.id, msgs.internetChanged.type),
    load(env.flags),
  ]);
};

export const onDispose = (_: State, env: CatalogEnv): Effects => publicTaxonsApi.unsubscribe(env.id);

export const update = makeUpdate<State, Msg, CatalogEnv>({
  taxonsUpdated: (state, _, env) => {
    const taxons = getTaxonsEntry(env, state.storeType);
    return next(taxons ? updateTaxons({state, taxons}) : state);
  },
  reload: (state, _, env) => pair(state, load(env.flags)),
  // Reloads the categories after a failure when the connection is back.
  internetChanged: (state, {isInternetReachable}, env) =>
    isInternetReachable && state.taxonsStateType === ETaxonsState.Failed
      ? pair(state, load(env.flags))
      : next(state),

  navigateToTaxonsOrProductList: (state, taxon, env) => {
    const taxonToOpen = {
      taxon,
      ...toLocationParams(state.storeType, state.shippingAddress),
      catalogAnalyticsParams: {
        source: ECategoryViewedSource.Catalogue,
        sourceIdentifier: '',
        position: state.mainTaxons.findIndex(({id}) => id === taxon.id),
      },
    };
    return pair(
      {...state, selectedTaxonId: taxon.id},
      checkTaxonAge(taxonToOpen, {moduleId: env.id, resultMsg: msgs.checkAdultSuccess.type}),
    );
  },
  checkAdultSuccess: (state, {extra}, env) =>
    pair({...state, isAgeConfirmed: getIsAgeConfirmed(env)}, [
      openTaxon(extra),
      makeDispatchEffect(msgs.successNavigateToTaxonsOrProductList(extra), env.id),
    ]),
  successNavigateToTaxonsOrProductList: state => next({...state, selectedTaxonId: null}),

  searchPress: (state, {sidForSuggestion}) =>
    pair(
      state,
      openProductCentricSearch({
        storeLabel: state.storeType,
        address: state.shippingAddress,
        sidForSuggestion,
        analyticsParams: {searchMultiretailSource: 'job'},
      }),
    ),
  goBack: handleGoBack,
  categoryShowed: state => pair(state, makeCategoryShowedAnalyticsEffect(state)),
});
