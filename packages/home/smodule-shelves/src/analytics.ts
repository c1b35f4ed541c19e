import type {Effects, Update} from '@lmco/core-runtime';
import {next, none, pair} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {Store} from '@lmco/smodule-stores';
import {getRenderedShopsKey, getTrackedStoresKey, publicStoresApi} from '@lmco/smodule-stores';
import {trackStoreRenderInShelvesEffect} from './api';
import type {StoreRender} from './messages';
import type {Shelf} from './shelves';
import type {ShelvesState} from './state';

/** A shelf as analytics events describe it. */
export type IShelf = {
  readonly shelfCategory: string;
  readonly title: string;
  /** Position on the page from 1, if known. */
  readonly position?: number | undefined;
};

type NamedShelf = Pick<Shelf, 'code' | 'title'>;

export const convertToIShelf = ({code, title}: NamedShelf, position?: number): IShelf => ({
  shelfCategory: code,
  title,
  position,
});

/** Returns the shelf of the main screen that has this code. */
export const mapShelfInfoForAnalytic = (
  state: Pick<ShelvesState, 'shelves'> | undefined,
  code: string,
): IShelf | undefined => {
  const index = state?.shelves.findIndex(shelf => shelf.code === code) ?? -1;
  const shelf = state?.shelves[index];
  return shelf && convertToIShelf(shelf, index + 1);
};

type EventData = Readonly<Record<string, unknown>>;

export const trackTypedAnalyticsEvent = (event: {
  readonly eventName: string;
  readonly eventData?: EventData;
}): Effects => publicAnalyticsApi.trackEvent(event);

export const trackProductShelfViewed = (eventData: EventData): Effects =>
  trackTypedAnalyticsEvent({eventName: 'Product Shelf Viewed', eventData});
export const trackProductShelfClicked = (eventData: EventData): Effects =>
  trackTypedAnalyticsEvent({eventName: 'Product Shelf Clicked', eventData});

type ReportedKeys = {readonly [key: string]: true | undefined};

/** The stores that a page has already reported, so that it reports each of them only once. */
export type RenderedStores = {
  readonly trackedStores: ReportedKeys;
  readonly renderedShops: ReportedKeys;
  /** Stores of each shelf, by shelf code and store ID. */
  readonly shops: {readonly [shelfCode: string]: {readonly [storeId: string]: Store | undefined} | undefined};
};

type WithRenderedStores = {readonly data: {readonly analyticsParams: RenderedStores}};

const markAsReported = <State extends WithRenderedStores>(
  state: State,
  table: 'trackedStores' | 'renderedShops',
  key: string,
): State => {
  const {analyticsParams} = state.data;
  const marked = {...analyticsParams, [table]: {...analyticsParams[table], [key]: true}};
  return {...state, data: {...state.data, analyticsParams: marked}};
};

/** Reports a store once for each position that it has on a shelf. */
export const trackStoreRenderInShelves = <State extends WithRenderedStores>(
  render: StoreRender,
  state: State,
): Update<State> => {
  const key = getTrackedStoresKey(render);
  return state.data.analyticsParams.trackedStores[key]
    ? next(state)
    : pair(markAsReported(state, 'trackedStores', key), trackStoreRenderInShelvesEffect(render));
};

/** Reports a store once for each shelf. */
export const trackShopRenderedEffect = <State extends WithRenderedStores>(
  {
    shelfInfo,
    storeId,
    position,
  }: Omit<StoreRender, 'shelfCode'> & {readonly shelfInfo: NamedShelf | undefined},
  state: State,
): Update<State> => {
  if (!shelfInfo) return next(state);
  const {renderedShops, shops} = state.data.analyticsParams;
  const key = getRenderedShopsKey({shelfInfo, storeId});
  if (renderedShops[key]) return next(state);
  const shop = shops[shelfInfo.code]?.[storeId];
  return pair(
    markAsReported(state, 'renderedShops', key),
    shop
      ? publicStoresApi.trackShopRendered({
          shop,
          source: 'main_main',
          shelf: convertToIShelf(shelfInfo),
          position,
        })
      : none(),
  );
};

type Chip = {
  readonly index?: number | null;
  readonly item: {readonly type: string; readonly props?: {readonly text?: string}};
  readonly key: string;
};

/** Returns the changed chips that haven't been reported yet, with their positions from 1. */
export const getNewlyRenderedFilters = (
  {changed}: {readonly changed: readonly Chip[]},
  reportedKeys: readonly string[] | undefined,
  itemType: string,
) => {
  const newlyRenderedFilters = changed.flatMap(({index, item, key}) =>
    typeof index === 'number' && item.type === itemType && !reportedKeys?.includes(key)
      ? [{position: index + 1, key, name: item.props?.text}]
      : [],
  );
  return {newlyRenderedFilters, newlyRenderedFilterIds: newlyRenderedFilters.map(({key}) => key)};
};
