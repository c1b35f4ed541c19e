import {toNotNanNumberOrZero} from '@lmco/core-utils';
import {mapStoreDto, type NextDelivery, type Store, type StoreDTO} from '@lmco/smodule-stores';

export type RowDeliveryInfo =
  | {readonly type: 'Fast'; readonly data: {readonly time: string}}
  | {readonly type: 'Regular'; readonly data: {readonly label: string; readonly time: string}}
  | {readonly type: 'Unavailable'};

/** "Сегодня 15:00–17:00" is a label and a time. */
const getDeliveryInfo = ({onDemand, deliveryForecastText, nextDelivery}: StoreDTO): RowDeliveryInfo => {
  if (onDemand && deliveryForecastText) return {type: 'Fast', data: {time: deliveryForecastText}};
  const [label, time] = (nextDelivery?.id && nextDelivery.summary?.split(' ')) || [];
  return label && time ? {type: 'Regular', data: {label, time}} : {type: 'Unavailable'};
};

const toRow = (store: StoreDTO) => {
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
export type RetailerRow = ReturnType<typeof toRow>;

/** Rows of a list in which the same goods are sold by several retailers. */
export const getDataForListRetailers = (stores: readonly StoreDTO[]): readonly RetailerRow[] =>
  stores.map(toRow);

type RetailersOrder = {
  /** Only these, if there are any. */
  readonly retailerIds?: readonly string[] | undefined;
  /** Who stands where, counted from 1. */
  readonly retailersOrder?:
    | readonly {readonly retailerId: number | string; readonly order: number}[]
    | undefined;
};

/** Puts retailers where a promotion wants them; the others fill the places between. */
export const sortStoresByRetailersOrder = <Row extends {readonly retailerId: number}>(
  rows: readonly Row[],
  {retailerIds = [], retailersOrder}: RetailersOrder,
): readonly Row[] => {
  const wanted =
    retailerIds.length === 0 ? rows : rows.filter(({retailerId}) => retailerIds.includes(String(retailerId)));
  if (!retailersOrder) return wanted;
  const left = new Map(wanted.map(row => [row.retailerId, row]));
  const places: (Row | undefined)[] = [];
  for (const {retailerId, order} of retailersOrder) {
    const id = toNotNanNumberOrZero(retailerId);
    const row = left.get(id);
    // A place that is taken, or that isn't one, must not cost a retailer its row.
    if (!row || order < 1 || places[order - 1]) continue;
    places[order - 1] = row;
    left.delete(id);
  }
  for (const row of left.values()) {
    const free = Array.from(places).indexOf(undefined);
    places[free === -1 ? places.length : free] = row;
  }
  return places.filter(row => row !== undefined);
};
