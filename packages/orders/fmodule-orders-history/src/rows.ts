import {EShipmentState, isShipmentFinished} from '@lmco/smodule-current-order';
import type {PaginationState} from '@lmco/utils-paginator';
import {hasPages, PaginationType} from '@lmco/utils-paginator';
import {
  getShipmentCardButtonsFromNewApiShipments,
  getShipmentCardButtonsFromOldApiShipments,
} from './buttons/buttons';
import {getRetailerName} from './buttons/repeat';
import type {HistoryShipment, OldHistoryShipment, PastOrder} from './server';
import type {State} from './state';
import {isOldHistoryShipment, isStateWithOrders} from './state';
import {t} from './texts';

export const getCardAccessibilityTitle = ({
  stateName,
  retailerName,
  timeText,
}: {
  readonly stateName: string;
  readonly retailerName: string;
  readonly timeText?: string | null | undefined;
}): string => {
  const about = {name: retailerName.toLowerCase(), status: stateName};
  return timeText
    ? t('accessibility.order', {...about, date: timeText})
    : t('accessibility.orderNoDate', about);
};

const MAX_NAMES = 3;

/** Returns the total and some products of a past order, so that customers know which one to repeat. */
const describeContents = ({total, lineItems}: HistoryShipment): string => {
  const names = (lineItems ?? []).map(({product}) => product.name);
  const rest = names.length - MAX_NAMES;
  const goods = names.slice(0, MAX_NAMES).join(', ') + (rest > 0 ? t('moreGoods', {count: rest}) : '');
  return [total && t('total', {total}), goods].filter(Boolean).join(t('perBigDot'));
};

/** Keeps the same objects for the shipments of an unchanged order, so that their rows don't re-render. */
const shipmentsOf = new WeakMap<PastOrder, readonly OldHistoryShipment[]>();

const listShipments = (pastOrder: PastOrder): readonly OldHistoryShipment[] => {
  let shipments = shipmentsOf.get(pastOrder);
  if (!shipments) {
    const {shipments: own, ...order} = pastOrder;
    shipments = own.map(shipment => ({...shipment, order}));
    shipmentsOf.set(pastOrder, shipments);
  }
  return shipments;
};

/**
 * Removes duplicates. Orders that were placed since the first page was loaded push others to the next page,
 * where they would appear again.
 */
const removeDuplicates = <S extends HistoryShipment>(shipments: readonly S[]): readonly S[] => {
  const known = new Set<string>();
  return shipments.filter(({number}) => !known.has(number) && known.add(number));
};

const pagesOf = <Page>(list: PaginationState<readonly Page[]>): readonly Page[] =>
  hasPages(list) ? list.data.data : [];

const getState = (shipment: HistoryShipment): string =>
  isOldHistoryShipment(shipment) ? shipment.state : shipment.stateInfo.state;

/** Returns the list as its screen shows it. */
export const selectList = (state: State) => {
  const shipments: readonly HistoryShipment[] = isStateWithOrders(state)
    ? removeDuplicates(pagesOf(state.orders).flatMap(({orders}) => orders.flatMap(listShipments)))
    : removeDuplicates(pagesOf(state.shipmentsHistory).flatMap(page => page.shipments));
  const {type} = state.orders ?? state.shipmentsHistory;
  return {
    shipments,
    firstDeliveredShipment: shipments.find(shipment => getState(shipment) === EShipmentState.SHIPPED),
    hasActiveShipments: shipments.some(shipment => !isShipmentFinished(getState(shipment))),
    isLoading: type === PaginationType.RESTARTING,
    isRefreshing: type === PaginationType.REFRESHING,
    isLoadingMore: type === PaginationType.LOADING_MORE,
    isFailed: type === PaginationType.EMPTY_ERROR,
    hasMore: type === PaginationType.DATA || type === PaginationType.LOADING_MORE,
  };
};

type CardContext = Pick<State, 'orderRateLoadingByShipmentNumber'> & {
  readonly firstDeliveredShipment: HistoryShipment | undefined;
};

/** Returns everything that a card shows about a shipment. */
export const makeShipmentCard = (
  shipment: HistoryShipment,
  {orderRateLoadingByShipmentNumber, firstDeliveredShipment: first}: CardContext,
) => {
  const isOld = isOldHistoryShipment(shipment);
  const state = getState(shipment);
  const retailerName = getRetailerName(shipment);
  const {appearance} = isOld ? shipment.retailer : shipment.store.retailer;
  const statusTitle = (isOld ? shipment.stateName : shipment.stateInfo.name) ?? '';
  const timeText = shipment.deliveryInfo?.timeText;
  const contents = isShipmentFinished(state) ? describeContents(shipment) : '';
  const cardTitle = getCardAccessibilityTitle({stateName: statusTitle, retailerName, timeText});
  return {
    number: shipment.number,
    state,
    statusTitle,
    statusDescription: [retailerName, timeText].filter(Boolean).join(', '),
    contents,
    retailerLogo: appearance?.miniLogoImage ?? appearance?.logoImage,
    retailerLogoBackgroundColor: appearance?.backgroundColor,
    isCanceled: state === EShipmentState.CANCELED,
    /** The order is ready, and the customer only has to pick it up. */
    isWaiting:
      state === EShipmentState.READY_TO_SHIP &&
      (isOld ? shipment.order : shipment).shippingMethodKind === 'pickup',
    accrualsInfo: isOld ? undefined : (shipment.accrualsInfo ?? undefined),
    accessibility: {cardTitle: [cardTitle, contents].filter(Boolean).join('. ')},
    buttons: isOld
      ? getShipmentCardButtonsFromOldApiShipments({
          currentShipment: shipment,
          firstDeliveredShipment: first && isOldHistoryShipment(first) ? first : undefined,
          orderRateLoadingByShipmentNumber,
        })
      : getShipmentCardButtonsFromNewApiShipments({
          currentShipment: shipment,
          orderRateLoadingByShipmentNumber,
        }),
  };
};
export type ShipmentCardRecord = ReturnType<typeof makeShipmentCard>;
