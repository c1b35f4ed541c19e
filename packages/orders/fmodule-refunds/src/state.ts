import {bindUnits} from '@lmco/smodule-products';
import {getQuantityLabel} from '@lmco/utils-formatters';
import type {PaginationState} from '@lmco/utils-paginator';
import {hasPages, isEmptyError, isLoading, isRefreshing, PaginationType} from '@lmco/utils-paginator';
import type {DetailsFlags, ListFlags} from './ids';
import type {Refund, RefundLineItem} from './server';
import {t} from './texts';

export type RefundsPage = {readonly refunds: readonly Refund[]; readonly nextPage: number | null};
export type Pages = PaginationState<readonly RefundsPage[]>;

type ListData = {
  readonly shipmentNumber: string | null;
  readonly pages: Pages;
  readonly source: string;
  readonly isTabbarVisible: boolean;
  readonly viewedRefunds: readonly Refund[];
  /** The next page couldn't be loaded. Only the customer can request it again. */
  readonly hasMoreFailed?: boolean;
  /** The customer hasn't asked for the running request, so its failure isn't reported. */
  readonly isBackgroundRefresh?: boolean;
};
export type ListState = {readonly type: 'INIT_LIST' | 'READY_LIST'; readonly data: ListData};

export type RefundsState =
  | ListState
  | {
      readonly type: 'READY_DETAILS';
      readonly data: {
        readonly source: string;
        readonly selectedRefund: Refund;
        readonly isTabbarVisible: boolean;
      };
    }
  | {
      readonly type: 'ERROR_DETAILS';
      readonly data: {readonly source: string; readonly isTabbarVisible: boolean};
    };

export const isListState = (state: RefundsState): state is ListState =>
  state.type === 'INIT_LIST' || state.type === 'READY_LIST';

export const makeInitialListState = ({
  flags: {source, shipmentNumber},
  paginationState: pages,
  isTabbarVisible,
}: {
  readonly flags: ListFlags;
  readonly paginationState: Pages;
  readonly isTabbarVisible: boolean;
}): ListState => ({
  type: 'INIT_LIST',
  data: {shipmentNumber: shipmentNumber ?? null, pages, source, isTabbarVisible, viewedRefunds: []},
});

export const makeDetailsState = ({
  flags: {source, refund},
  isTabbarVisible,
}: {
  readonly flags: DetailsFlags;
  readonly isTabbarVisible: boolean;
}): RefundsState =>
  refund
    ? {type: 'READY_DETAILS', data: {source, selectedRefund: refund, isTabbarVisible}}
    : {type: 'ERROR_DETAILS', data: {source, isTabbarVisible}};

export const updateRefunds = (state: RefundsState, pages: Pages): RefundsState =>
  isListState(state) ? {type: 'READY_LIST', data: {...state.data, pages}} : state;

export const updateViewedRefunds = (state: RefundsState, viewedRefunds: readonly Refund[]): RefundsState =>
  isListState(state) ? {...state, data: {...state.data, viewedRefunds}} : state;

/** Placeholders for cards that are still loading. */
export const LOADING_LIST = ['refundSkeleton', 'refundSkeleton', 'refundSkeleton'] as const;

const NONE: readonly never[] = [];

export const selectRefunds = (state: RefundsState): readonly Refund[] =>
  isListState(state) && hasPages(state.data.pages)
    ? state.data.pages.data.data.flatMap(page => page.refunds)
    : NONE;

export type RefundRow = Refund | (typeof LOADING_LIST)[number];

/** The refunded product with its amount: "Томаты розовые, 3 кг", "Молоко × 2". */
export const getProductTitle = ({name, packs, priceType, gramsPerUnit}: RefundLineItem): string => {
  if (priceType === 'per_kilo' && gramsPerUnit)
    return bindUnits(t('item.weighed', {name, weight: getQuantityLabel({priceType, gramsPerUnit}, packs)}));
  return packs > 1 ? t('item.packs', {name, count: packs}) : name;
};

const getBackTo = (source: string, order: string | null): string => {
  if (source === 'chat') return t('backTo.chat');
  return source === 'order' && order ? t('backTo.order', {order}) : t('backTo.profile');
};

export const selectRefundsListScreenState = (state: RefundsState) => {
  if (!isListState(state))
    return {
      backTo: '',
      refunds: NONE,
      isRefreshing: false,
      isEmpty: false,
      isLoading: false,
      isError: false,
      isLoadingMore: false,
      hasMoreFailed: false,
    };
  const {pages, source, shipmentNumber, hasMoreFailed = false} = state.data;
  const isWaiting = isLoading(pages);
  const isError = isEmptyError(pages);
  const refunds: readonly RefundRow[] = isWaiting ? LOADING_LIST : selectRefunds(state);
  return {
    backTo: getBackTo(source, shipmentNumber),
    refunds,
    isRefreshing: isRefreshing(pages),
    isEmpty: !isWaiting && !isError && refunds.length === 0,
    isLoading: isWaiting,
    isError,
    isLoadingMore: pages.type === PaginationType.LOADING_MORE,
    hasMoreFailed,
  };
};
export type RefundsListShown = ReturnType<typeof selectRefundsListScreenState>;

export const selectRefundDetailsScreenState = (state: RefundsState) =>
  state.type === 'READY_DETAILS'
    ? {refund: state.data.selectedRefund, isTabbarVisible: state.data.isTabbarVisible}
    : {refund: undefined, isTabbarVisible: false};
export type RefundDetailsShown = ReturnType<typeof selectRefundDetailsScreenState>;
