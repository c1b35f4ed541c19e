import {type Effects, stringifyJSON} from '@lmco/core-runtime';
import {getUserIdFromEnv} from '@lmco/smodule-auth';
import {getCurrentOrderFromEnv} from '@lmco/smodule-current-order';
import {Paths, publicHttpApi} from '@lmco/smodule-http';
import {ESortKey} from '@lmco/smodule-product-facets';
import type {RecommendationsRequest} from '@lmco/smodule-recommendations';
import {makeRecommendationRequest} from '@lmco/smodule-recommendations';
import {
  adsPromoCatalogPlacementId,
  adsPromoSearchPlacementId,
  EAdsBannersPlacement,
  getAdsIdentity,
  getBannersPlacementId,
} from './ads-identity';
import {LIMIT_PAGE} from './constants';
import {type ListEnv, type ProductListFetchParams, prepareFetchParams} from './fetch-params';
import type {ProductListPageData} from './pages';
import {EntitiesResultDTOSchema} from './server';

/** The list's message that receives its pages. */
const RECEIVE_ENTITIES = 'receiveEntities' as never;

const SEARCH_LIST_TYPES: ReadonlySet<unknown> = new Set([
  'promoMultiretailer',
  'promoMultiretailer_retialer',
  'search',
]);

export const getAdsIdentityParams = ({flags, platform}: Pick<ListEnv, 'flags' | 'platform'>) =>
  SEARCH_LIST_TYPES.has(flags.type)
    ? getAdsIdentity('adsPromoIdentity', adsPromoSearchPlacementId)
    : {
        ...getAdsIdentity('adsPromoIdentity', adsPromoCatalogPlacementId),
        ...getAdsIdentity(
          'adsBannerIdentity',
          getBannersPlacementId(platform, EAdsBannersPlacement.CATALOG_LISTVIEW),
        ),
      };

type LoadedPages = Pick<ProductListPageData, 'meta'> | undefined;

export const requestEntities = (
  env: ListEnv,
  requestKey: string,
  fetchParams: ProductListFetchParams,
  pages: LoadedPages,
): Effects =>
  publicHttpApi.get({
    path: Paths.entities({
      limit: LIMIT_PAGE,
      productsOffset: pages?.meta.offset || 0,
      sort: fetchParams.sort ?? ESortKey.POPULARITY,
      adsIdentityParams: getAdsIdentityParams(env),
      disableSpellcheck: env.flags.disableSpellcheck ?? false,
      ...prepareFetchParams({...env.flags.fetchParams, ...fetchParams}, env.flags.type),
    }),
    schema: EntitiesResultDTOSchema,
    extra: requestKey,
    invoker: {moduleId: env.id, resultMsg: RECEIVE_ENTITIES},
  });

/** Returns the body of a request for replacements. */
export const createFetchParamsForRecs = ({
  pageSize = LIMIT_PAGE,
  ...request
}: Omit<RecommendationsRequest, 'place' | 'maxCount' | 'isListNamedSku'>) =>
  makeRecommendationRequest({
    ...request,
    pageSize,
    place: 'card_substitute',
    maxCount: 0,
    isListNamedSku: true,
  });

export const requestReplacements = (
  env: ListEnv,
  requestKey: string,
  fetchParams: ProductListFetchParams,
  pages: LoadedPages,
): Effects => {
  const {lat, lon} = fetchParams;
  return publicHttpApi.post({
    path: Paths.Recommendations.recommendationsAll('substitute'),
    body: stringifyJSON(
      createFetchParamsForRecs({
        reqId: env.randomUuid,
        skus: env.flags.productSku,
        storeId: fetchParams.storeId ?? env.flags.fetchParams.storeId,
        orderNumber: getCurrentOrderFromEnv(env)?.number,
        anonymousId: env.appSystemInfo.deviceId,
        userId: getUserIdFromEnv(env),
        appId: env.appSystemInfo.bundleId,
        geo: lat && lon ? {lat, lon} : undefined,
        page: pages?.meta.offset ? (pages.meta.nextPage ?? 0) : 0,
        platform: env.platform,
      }),
    ),
    extra: requestKey,
    invoker: {moduleId: env.id, resultMsg: RECEIVE_ENTITIES},
  });
};
