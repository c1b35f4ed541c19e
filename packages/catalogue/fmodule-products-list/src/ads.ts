import type {Effects, Env, SpawnAnswer, Update} from '@lmco/core-runtime';
import {makeDisposeEffect, next, none, pair} from '@lmco/core-runtime';
import type {AdsLoaded} from '@lmco/fmodule-ads';
import {publicAdsModuleApi, readAdsVideo} from '@lmco/fmodule-ads';
import {
  changeFeed,
  EAdsBannersPlacement,
  getAdsShelfPlacementType,
  getBannersPlacementId,
  getProductsData,
  mergeBannersWithEntitiesUpdater,
} from '@lmco/smodule-product-list-paginator';
import type {ProductsListFlags} from './ids';
import {msgs} from './messages';
import type {ProductsListState as State} from './state';

type ListEnv = Env<ProductsListFlags>;

export const placeBanners = (state: State): State =>
  changeFeed(state, entities => mergeBannersWithEntitiesUpdater(state, entities));

const placeOf = ({flags: {fetchParams}}: ListEnv) => ({
  storeId: fetchParams.storeId || undefined,
  categoryId: fetchParams.taxonId ?? undefined,
  searchQuery: fetchParams.q,
});

/** Advertised goods stay with the list, however it is sorted. */
const beginShelf = (state: State, env: ListEnv): Update<State> =>
  state.isAdsShelfBegun
    ? next(state)
    : pair(
        {...state, isAdsShelfBegun: true},
        publicAdsModuleApi.spawnModule(
          {
            ...placeOf(env),
            placement: `SHELF_${getAdsShelfPlacementType(env.flags.type)}`,
            invoker: {moduleId: env.id, resultMsg: msgs.adsShelfLoaded.type},
          },
          msgs.adsShelfSpawned.type,
          undefined,
        ),
      );

/** Only categories sell places between their rows. */
const startBanner = (env: ListEnv): Effects =>
  env.flags.fetchParams.taxonId
    ? publicAdsModuleApi.spawnModule(
        {
          ...placeOf(env),
          placement: {
            placementId: getBannersPlacementId(env.platform, EAdsBannersPlacement.CATALOG_LISTVIEW),
          },
          invoker: {moduleId: env.id, resultMsg: msgs.adsBannerLoaded.type},
        },
        msgs.adsBannerSpawned.type,
        undefined,
      )
    : none();

/** Asks for advertising once the customer has the goods that they came for. Replacements are chosen without it. */
export const beginAds = (state: State, env: ListEnv): Update<State> => {
  const {type, isPreReplacementsFlow} = env.flags;
  if (type === 'pre_replacement' || isPreReplacementsFlow) return next(state);
  const [begun, shelf] = beginShelf(state, env);
  return pair(begun, [shelf, startBanner(env)]);
};

/** The list ends it, also when it never shows anything. */
export const keepBanner = (state: State, answer: SpawnAnswer): Update<State> => {
  if (!answer.ok) return next(state);
  const {instanceId} = answer;
  // The list has begun anew twice before it was there.
  return state.spawnedAdsBanners.length > 0
    ? pair(state, makeDisposeEffect({instanceModuleId: instanceId}))
    : next({...state, spawnedAdsBanners: [{type: 'ads', instanceId}]});
};

/** A list is short before its second page has come: so far the banner's place is still ahead of the customer. */
const FIRST_PAGE = 24;

export const takeBanner = (state: State, {isLoaded, instanceID}: AdsLoaded, env: ListEnv): State => {
  const video = isLoaded ? readAdsVideo(env, instanceID) : undefined;
  const count = getProductsData(state)?.productsData.length ?? 0;
  const [banner] = state.spawnedAdsBanners;
  if (!video || banner?.instanceId !== instanceID || count > FIRST_PAGE) return state;
  const {id, vastURL, image, perfVideoData, ordInfo} = video;
  const content = {id, vastURL: vastURL ?? undefined, image: image.uri, perfVideoData, ordInfo};
  return placeBanners({
    ...state,
    spawnedAdsBanners: [{type: 'ads', id, instanceId: instanceID, content}],
  });
};
