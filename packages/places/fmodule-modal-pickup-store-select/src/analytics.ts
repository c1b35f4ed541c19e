import type {Effects} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {Store, StoreDTO} from '@lmco/smodule-stores';
import {PaginationType} from '@lmco/utils-paginator';
import type {State} from './state';

type ReportedStore = {readonly id: string | number} & Pick<StoreDTO, 'distance'>;

export const storeDtoToSimpleStoreConverter = (stores: readonly ReportedStore[]) =>
  stores.map(({id, distance}, index) => ({distance, position: index + 1, storeId: Number(id) || 0}));

export const analyticEffects = {
  pickUpStoreShowed: (
    {stores, retailerId}: Pick<State, 'stores' | 'retailerId'>,
    currentStore: Pick<Store, 'id' | 'distance' | 'location'> | undefined,
  ): readonly Effects[] => {
    if (stores.type !== PaginationType.DATA && stores.type !== PaginationType.FULL_DATA) return [];
    const {stores: available, meta} = stores.data.data;
    return [
      publicAnalyticsApi.updateTraits({retailerId}),
      publicAnalyticsApi.trackEvent({
        eventName: 'Pickup Store List Showed',
        eventData: {
          availableStores: storeDtoToSimpleStoreConverter(available),
          availableStoresCount: meta.totalCount,
          currentStore: currentStore && storeDtoToSimpleStoreConverter([currentStore])[0],
          retailerId,
          city: currentStore?.location?.city ?? '',
        },
      }),
    ];
  },
};
