import {toNotNanNumberOrZero} from '@lmco/core-utils';
import {mapStoreDto, type NextDelivery, type Store, type StoreDTO} from '@lmco/smodule-stores';

export type RowDeliveryInfo =
  | {readonly type: 'Fast'; readonly data: {readonly time: string}}
  | {readonly type: 'Regular'; readonly data: {readonly label: string; readonly time: string}}
  | {readonly type: 'Unavailable'};

/** Splits a text like "Сегодня 15:00–17:00" into a label and a time. */
const getDeliveryInfo = ({onDemand, deliveryForecastText, nextDelivery}: StoreDTO): RowDeliveryInfo => {
  if (onDemand && deliveryForecastText) return {type: 'Fast', data: {time: deliveryForecastText}};
  const [label, time] = (nextDelivery?.id && nextDelivery.summary?.split(' ')) || [];
  return label && time ? {type: 'Regular', data: {label, time}} : {type: 'Unavailable'};
};

const makeRetailerRow = (store: StoreDTO) => {
  const {id, retailer, nextDelivery, vertical, estimateSource, estimateMinutesMin, estimateMinutesMax} =
    store;
  const {appearance} = retailer;
  const delivery: Partial<NextDelivery> = nextDelivery?.id ? nextDelivery : {};
  return {
    type: 'retailer',
    id,
    retailerId: retailer.id,
    retailerName: retailer.name,
    titleForBlockTime: delivery.summary ?? '',
    nextDelivery,
    orderValue: (nextDelivery?.id && store.minimumOrderAmount) || 0,
    deliveryCost: delivery.price ?? 0,
    minOrderAmount: store.minOrderAmount ?? 0,
    minFirstOrderAmountPickup: store.minFirstOrderAmountPickup ?? 0,
    retailerImage: {
      logo: appearance?.logoImage ?? '',
      miniLogo: appearance?.miniLogoImage,
      color: appearance?.backgroundColor,
      isBlackTheme: appearance?.blackTheme ?? false,
    },
    vertical,
    estimateSource,
    estimateMinutesMin,
    estimateMinutesMax,
    isFetching: false,
    pickupStartsAt: '',
    pickupEndsAt: '',
    deliveryInfo: getDeliveryInfo(store),
    storeDTO: mapStoreDto(store) as Store,
  } as const;
};
export type RetailerRow = ReturnType<typeof makeRetailerRow>;

/** Rows of a list of retailers that sell the same products. */
export const getDataForListRetailers = (stores: readonly StoreDTO[]): readonly RetailerRow[] =>
  stores.map(makeRetailerRow);

type RetailersOrder = {
  /** If not empty, only these retailers are listed. */
  readonly retailerIds?: readonly string[] | undefined;
  /** Positions of some retailers, counted from 1. */
  readonly retailersOrder?:
    | readonly {readonly retailerId: number | string; readonly order: number}[]
    | undefined;
};

/** Puts retailers at the positions that a promotion defines. The others fill the free positions. */
export const sortStoresByRetailersOrder = <Row extends {readonly retailerId: number}>(
  rows: readonly Row[],
  {retailerIds = [], retailersOrder}: RetailersOrder,
): readonly Row[] => {
  const listedRows =
    retailerIds.length === 0 ? rows : rows.filter(({retailerId}) => retailerIds.includes(String(retailerId)));
  if (!retailersOrder) return listedRows;
  const unplacedRows = new Map(listedRows.map(row => [row.retailerId, row]));
  const places: (Row | undefined)[] = [];
  for (const {retailerId, order} of retailersOrder) {
    const id = toNotNanNumberOrZero(retailerId);
    const row = unplacedRows.get(id);
    // If a position is invalid or already taken, the retailer must still get a row.
    if (!row || order < 1 || places[order - 1]) continue;
    places[order - 1] = row;
    unplacedRows.delete(id);
  }
  for (const row of unplacedRows.values()) {
    const freeIndex = Array.from(places).indexOf(undefined);
    places[freeIndex === -1 ? places.length : freeIndex] = row;
  }
  return places.filter(row => row !== undefined);
};
