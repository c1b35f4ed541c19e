import type {StateSource} from '@lmco/core-runtime';
import {capitalizeFirstLetter, toNumberOrZero} from '@lmco/core-utils';
import type {StoreDTO} from '@lmco/smodule-stores';
import {ENextDeliveryKind, getStoreDeliveryInfo, getStoresEntry, mapStoreDto} from '@lmco/smodule-stores';
import {selectShelvesFromEnv} from './api';
import type {StoresCollection} from './server';
import {UITypes} from './shelves';
import type {ShelvesState} from './state';
import {t} from './texts';

type CollectedStore = StoresCollection['stores'][number];

/** Converts a store of a collection for the row of a retailer. */
export const convertStoresForRetailerItem = (store: CollectedStore) => {
  const {id, minimumOrderAmount, retailer} = store;
  const next = store.nextDelivery?.id ? store.nextDelivery : undefined;
  const [day, time] = next?.summary?.split(' ') ?? [];
  return {
    ...store,
    storeId: toNumberOrZero(id),
    retailerId: retailer.id,
    retailerName: retailer.name,
    logo: retailer.appearance?.logoImage,
    backgroundColor: retailer.appearance?.backgroundColor,
    onDemand: next?.kind === ENextDeliveryKind.ON_DEMAND,
    deliveryForecastText: next?.deliveryForecastText,
    orderValue: next ? (minimumOrderAmount ?? 0) : 0,
    titleForBlockTime: (day ? capitalizeFirstLetter(day) : t('screen.retailerBlock.delivery')).trimEnd(),
    time: time || t('screen.retailerBlock.unavailable'),
    isTimeBold: Boolean(time),
  };
};

/** Returns the stores of one collection on the main screen. */
export const takeStoresFromShelves = (from: StateSource, blockId: string | number) => {
  const shelf = selectShelvesFromEnv(from)?.shelves.find(
    ({uiType, code}) => uiType === UITypes.GENERIC_SHELF && code === 'rec_collections',
  );
  const blocks = shelf?.uiType === UITypes.GENERIC_SHELF ? shelf.data.blocks : [];
  return blocks.find(block => block.blockId === blockId)?.stores.map(convertStoresForRetailerItem) ?? [];
};

/** Adds a text to each store that says when it delivers. */
export const selectShelvesDataStoreByDTO = (stores: readonly StoreDTO[]) =>
  stores.map(dto => {
    const store = mapStoreDto(dto);
    return {...store, deliveryInfoText: getStoreDeliveryInfo(store)};
  });

const NO_STORES: readonly StoreDTO[] = [];

export const envPicker = {
  getShelvesModuleState: selectShelvesFromEnv,
  getShelvesLabels: (from: StateSource): ShelvesState['storeLabels'] | null => {
    const state = selectShelvesFromEnv(from);
    return state?.isReady ? state.storeLabels : null;
  },
  /** The stores that deliver to the address of the shelves. */
  getStoresDto: (from: StateSource): readonly StoreDTO[] => {
    const state = selectShelvesFromEnv(from);
    return (state?.isReady && getStoresEntry(from, state.shippingAddress)?.storesDTO) || NO_STORES;
  },
};
