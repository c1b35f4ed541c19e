import type {HttpAnswer} from '@lmco/smodule-http';
import {makeCancelHttpEffect, Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import type {PaginationState, Paginator} from '@lmco/utils-paginator';
import {hasPages, makePaginator, PaginationType} from '@lmco/utils-paginator';
import {instanceModuleId} from './ids';
import {msgs} from './messages';
import type {SharedWishlistPage} from './server';
import {SharedWishlistResponseHttpSchema} from './server';

/** The list shows what the stores near the viewer sell. */
export type ViewerCoords = {readonly lat: number; readonly lon: number};

/** Without a key, it is the viewer's own wishlist. */
export type SharedWishlistLink = {
  readonly sharingKey?: string | undefined;
  readonly address?: ViewerCoords | null | undefined;
};

/** The status of the response, or 0 if there was none. */
type Failure = {readonly status: number};
type Pages = readonly SharedWishlistPage[];

export type SharedWishlist = SharedWishlistLink & {readonly pages: PaginationState<Pages, Failure>};

const PER_PAGE = 100;
const requestId = `${instanceModuleId}-wishlist`;

export const makeSharedWishlistPaginator = ({
  address,
  sharingKey,
}: SharedWishlistLink & {readonly address: ViewerCoords}): Paginator<SharedWishlistPage, Pages, Failure> =>
  makePaginator({
    // The list may have products that no store near the viewer sells, so the total count is checked too.
    isEmpty: pages => pages.every(({data, meta}) => data.products.length === 0 && !meta.totalCount),
    isFull: pages => !pages.at(-1)?.meta.nextPage,
    mergePage: (page, pages = []) => [...pages, page],
    makeRequestEffect: pages => ({
      requestId,
      effect: publicHttpApi.get({
        path: Paths.wishlist.wishlistByLocation(
          address.lat,
          address.lon,
          (pages?.length ?? 0) + 1,
          PER_PAGE,
          [],
          sharingKey,
        ),
        schema: SharedWishlistResponseHttpSchema,
        requestId,
        invoker: {moduleId: instanceModuleId, resultMsg: msgs.SHARED_WISHLIST_RESPONSE.type},
      }),
    }),
    makeCancelEffect: () => makeCancelHttpEffect(requestId),
  });

export const EMPTY_PAGES: SharedWishlist['pages'] = {type: PaginationType.EMPTY};

export const setSharedPage = (
  shared: SharedWishlist,
  response: HttpAnswer<SharedWishlistPage>,
): SharedWishlist => {
  if (!shared.address) return shared;
  const answer = readAnswer(response);
  const {address} = shared;
  const pages = makeSharedWishlistPaginator({...shared, address}).setResult(
    shared.pages,
    answer.ok ? answer : {ok: false, error: {status: response.ok ? 0 : response.error.status}},
  );
  return {...shared, pages};
};

/**
 * Removes a product from the open wishlist, after the viewer has removed it from their own lists. Only the
 * viewer's own wishlist changes.
 */
export const withoutProduct = (shared: SharedWishlist, sku: string): SharedWishlist => {
  const {pages} = shared;
  if (shared.sharingKey !== undefined || !hasPages(pages)) return shared;
  const isIt = ({product}: SharedWishlistPage['data']['products'][number]) => product.sku === sku;
  if (!pages.data.data.some(page => page.data.products.some(isIt))) return shared;
  const data = pages.data.data.map(({data: listed, meta}) => ({
    data: {...listed, products: listed.products.filter(entry => !isIt(entry))},
    meta: {...meta, totalCount: meta.totalCount && meta.totalCount - 1},
  }));
  return {...shared, pages: {...pages, data: {...pages.data, data}} as SharedWishlist['pages']};
};
