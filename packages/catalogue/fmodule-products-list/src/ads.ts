import type {Effects, Env, SpawnAnswer, Update} from '@lmco/core-runtime';
import {makeDisposeEffect, next, none, pair} from '@lmco/core-runtime';
import type {AdsLoaded} from '@lmco/fmodule-ads';
import {makeGoodsSeenEffect, publicAdsModuleApi, readAdsVideo} from '@lmco/fmodule-ads';
import type {AdsEntity, FeedProduct} from '@lmco/smodule-product-list-paginator';
import {
  changeFeed,
  EAdsBannersPlacement,
  getAdsShelfPlacementType,
  getBannersPlacementId,
  getProductsData,
  mergeBannersWithEntitiesUpdater,
} from '@lmco/smodule-product-list-paginator';
import {MAX_PRODUCTS_LIST_BANNERS, PRODUCTS_TO_ADS_BANNERS_COUNT} from './constants';
import type {ProductsListFlags} from './ids';
import {msgs} from './messages';
import type {ProductsListState as State} from './state';

type ListEnv = Env<ProductsListFlags>;

export const placeBanners = (state: State): State =>
  changeFeed(state, entities => mergeBannersWithEntitiesUpdater(state, entities));

const getAdsContext = ({flags: {fetchParams}}: ListEnv) => ({
  storeId: fetchParams.storeId || undefined,
  categoryId: fetchParams.taxonId,
  searchQuery: fetchParams.q,
});

/** Starts the shelf of advertised products. It stays when the list is sorted again. */
const startAdsShelf = (state: State, env: ListEnv): Update<State> =>
  state.isAdsShelfStarted
    ? next(state)
    : pair(
        {...state, isAdsShelfStarted: true},
        publicAdsModuleApi.spawnModule(
          {
            ...getAdsContext(env),
            placement: `SHELF_${getAdsShelfPlacementType(env.flags.type)}`,
            invoker: {moduleId: env.id, resultMsg: msgs.adsShelfLoaded.type},
          },
          msgs.adsShelfSpawned.type,
          undefined,
        ),
      );

/** Returns the first place for a banner in a new page. There is one after every eighth product. */
const getNextBannerPlace = (previousCount: number): number =>
  Math.ceil(previousCount / PRODUCTS_TO_ADS_BANNERS_COUNT);

/**
 * Only categories have banners between their rows. If there is no ad for the first place, the others aren't
 * requested.
 */
const shouldRequestBanner = (
  {spawnedAdsBanners}: State,
  {flags: {fetchParams}}: ListEnv,
  place: number,
): boolean => {
  const shown = spawnedAdsBanners.filter(({content}) => content).length;
  return Boolean(fetchParams.taxonId) && (place === 0 || (shown > 0 && shown < MAX_PRODUCTS_LIST_BANNERS));
};

const startBanner = (state: State, env: ListEnv, place: number): Effects =>
  shouldRequestBanner(state, env, place)
    ? publicAdsModuleApi.spawnModule(
        {
          ...getAdsContext(env),
          placement: {
            placementId: getBannersPlacementId(env.platform, EAdsBannersPlacement.CATALOG_LISTVIEW),
          },
          invoker: {moduleId: env.id, resultMsg: msgs.adsBannerLoaded.type},
        },
        msgs.adsBannerSpawned.type,
        place,
      )
    : none();

/**
 * Requests ads after the products have loaded. `previousCount` is the number of products on earlier pages.
 * Lists of replacements have no ads.
 */
export const startAds = (state: State, env: ListEnv, previousCount: number): Update<State> => {
  const {type, isPreReplacementsFlow} = env.flags;
  if (type === 'pre_replacement' || isPreReplacementsFlow) return next(state);
  const [started, shelf] = startAdsShelf(state, env);
  return pair(started, [shelf, startBanner(started, env, getNextBannerPlace(previousCount))]);
};

/**
 * Stores the instance, so that the list can end it even if it never shows anything. Places without a request
 * stay empty.
 */
export const storeBannerInstance = (state: State, answer: SpawnAnswer<number>): Update<State> => {
  if (!answer.ok) return next(state);
  const {instanceId, extra: place} = answer;
  const {spawnedAdsBanners: banners} = state;
  // The list has restarted twice since this instance was requested.
  if (banners[place]?.instanceId) return pair(state, makeDisposeEffect({instanceModuleId: instanceId}));
  const spawnedAdsBanners = Array.from(
    {length: Math.max(banners.length, place + 1)},
    (_, index): AdsEntity =>
      index === place ? {type: 'ads', instanceId} : (banners[index] ?? {type: 'ads'}),
  );
  return next({...state, spawnedAdsBanners});
};

export const insertLoadedBanner = (state: State, {isLoaded, instanceID}: AdsLoaded, env: ListEnv): State => {
  const {spawnedAdsBanners} = state;
  const video = isLoaded ? readAdsVideo(env, instanceID) : undefined;
  const place = spawnedAdsBanners.findIndex(({instanceId}) => instanceId === instanceID);
  if (!video || place === -1) return state;
  const {id, vastURL, image, perfVideoData, ordInfo} = video;
  const content = {id, vastURL: vastURL ?? undefined, image: image.uri, perfVideoData, ordInfo};
  // Identified by the instance, because the same ad may appear again further down.
  const banner: AdsEntity = {type: 'ads', id: instanceID, instanceId: instanceID, content};
  return placeBanners({
    ...state,
    spawnedAdsBanners: spawnedAdsBanners.map((other, index) => (index === place ? banner : other)),
  });
};

type ReportedProducts = Pick<State, 'reportedProductIds'>;

/** Whether the product is an ad whose view hasn't been reported to the advertiser yet. */
export const shouldNotifyAdvertiser = (
  {id, adsMeta}: FeedProduct,
  {reportedProductIds = []}: ReportedProducts,
): boolean => Boolean(adsMeta?.impUrls.length) && !reportedProductIds.includes(id);

export const reportViewsToAdvertisers = (
  state: State,
  {productIds}: {readonly productIds: readonly string[]},
  env: ListEnv,
): Update<State> => {
  const products = getProductsData(state)?.productsData ?? [];
  const seen = products.filter(
    product => productIds.includes(product.id) && shouldNotifyAdvertiser(product, state),
  );
  if (seen.length === 0) return next(state);
  return pair(
    {...state, reportedProductIds: [...(state.reportedProductIds ?? []), ...seen.map(({id}) => id)]},
    makeGoodsSeenEffect(seen, env),
  );
};
