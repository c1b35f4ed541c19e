import type {NotificationCenterFlags, NotificationRecord, Page, Tabs} from '@lmco/smodule-notifications';
import type {PaginationState} from '@lmco/utils-paginator';
import {hasPages, isEmptyError, isFetchingMore, isLoading, isRefreshing} from '@lmco/utils-paginator';

export type Pages = readonly Page[];
export type NotificationPages = PaginationState<Pages>;

type SharedFields = {
  readonly consentsBannerId?: string | undefined;
  readonly promoBannerId?: string | undefined;
  /** Whether the ad for the banner has loaded. */
  readonly hasPromoBanner?: boolean | undefined;
  readonly promoCarouselTag: string;
};

type Ready = {
  readonly tabs: Tabs;
  readonly selectedTab: string;
  readonly notificationPages: NotificationPages;
  /** The previous list of the tab. It stays visible until the new one has loaded, or if that fails. */
  readonly previousPages?: Pages | undefined;
  /** Whether the tabs and pages are from the last visit. */
  readonly isFromLastVisit?: boolean | undefined;
  readonly isNextPageFailed?: boolean;
  /** Loaded notifications that haven't been reported to the server as read. */
  readonly unreadIds: readonly number[];
};

export type ReadyState = {readonly type: 'READY'; readonly data: SharedFields & Ready};
export type State = {readonly type: 'LOADING' | 'FAILED'; readonly data: SharedFields} | ReadyState;

const pickSharedFields = ({data}: State): SharedFields => {
  const {consentsBannerId, promoBannerId, hasPromoBanner, promoCarouselTag} = data;
  return {consentsBannerId, promoBannerId, hasPromoBanner, promoCarouselTag};
};

export const makeInitState = ({promoCarouselTag}: NotificationCenterFlags): State => ({
  type: 'LOADING',
  data: {promoCarouselTag: promoCarouselTag ?? 'notification_center_banners_0'},
});
export const makeLoadingState = (state: State): State => ({type: 'LOADING', data: pickSharedFields(state)});
export const makeFailedState = (state: State): State => ({type: 'FAILED', data: pickSharedFields(state)});
export const makeReadyState = (state: State, extra: Ready): ReadyState => ({
  type: 'READY',
  data: {...pickSharedFields(state), ...extra},
});

export const getShownPages = ({data}: ReadyState): Pages | undefined => {
  const {notificationPages: pages, previousPages} = data;
  if (hasPages(pages)) return pages.data.data;
  return isLoading(pages) || isEmptyError(pages) ? previousPages : undefined;
};

const NO_NOTIFICATIONS: readonly NotificationRecord[] = [];

export const selector = (state: State) => {
  const ready = state.type === 'READY' ? state.data : undefined;
  const list = ready?.notificationPages;
  const pages = state.type === 'READY' ? getShownPages(state) : undefined;
  const {consentsBannerId, promoBannerId, hasPromoBanner} = state.data;
  const isListLoading = !list || (isLoading(list) && !pages);
  return {
    type: state.type,
    // Both banners are above the notifications, so they wait until the list has loaded. Otherwise they would
    // shift it.
    consentsBannerId: isListLoading ? undefined : consentsBannerId,
    promoBannerId: hasPromoBanner && !isListLoading ? promoBannerId : undefined,
    tabs: ready?.tabs,
    selectedTab: ready?.selectedTab,
    pages,
    isListLoading,
    isListFailed: list !== undefined && isEmptyError(list) && !pages,
    isReloading: list !== undefined && isRefreshing(list),
    isFirstPageLoading: list !== undefined && (isLoading(list) || isRefreshing(list)),
    isLoadingMore: list !== undefined && isFetchingMore(list),
    isNextPageFailed: ready?.isNextPageFailed ?? false,
  };
};
export type ShownState = ReturnType<typeof selector>;

export const getItems = (pages: Pages | undefined): readonly NotificationRecord[] =>
  pages ? pages.flatMap(({items}) => items) : NO_NOTIFICATIONS;
