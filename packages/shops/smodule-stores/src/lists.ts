import type {Point} from '@lmco/core-utils';
import type {PaginationState} from '@lmco/utils-paginator';
import {hasPages} from '@lmco/utils-paginator';
import type {Store} from './records';
import {mapStoreDto} from './records';
import type {StoreDTO} from './server';

type Section = {readonly type: string; readonly data?: unknown};

/** Returns the stores from the sections of a list that the server has composed. */
export const selectStoresFromRetailerList = ({
  retailerList,
}: {
  readonly retailerList: PaginationState<{readonly sections: readonly Section[]}>;
}): readonly Store[] =>
  hasPages(retailerList)
    ? retailerList.data.data.sections
        .filter(({type}) => type === 'StandardRetailer')
        .map(({data}) => mapStoreDto(data as StoreDTO))
    : [];

export type StoresByKind = {
  readonly type: 'READY';
  readonly data: {
    readonly address: Point | null;
    readonly deliveryStores: readonly Store[];
    readonly pickUpStores: readonly Store[];
  };
};

export const makeReadyState = (address: Point | null = null): StoresByKind => ({
  type: 'READY',
  data: {address, deliveryStores: [], pickUpStores: []},
});

export const updateStores = (state: StoresByKind, stores: readonly Store[], kind: string): StoresByKind => ({
  ...state,
  data: {...state.data, [kind === 'delivery' ? 'deliveryStores' : 'pickUpStores']: stores},
});

export const makeStoresWithoutUndefinedValue = (stores: readonly StoreDTO[]) =>
  stores.map(({pickupStartsAt, pickupEndsAt, ...store}) => ({
    ...store,
    promoShield: store.promoShield ?? null,
    pickupStartsAt: pickupStartsAt ?? undefined,
    pickupEndsAt: pickupEndsAt ?? undefined,
    pickupPoint: 'pickupPoint' in store ? store.pickupPoint : false,
    retailer: {
      ...store.retailer,
      environment: store.retailer.environment ?? '',
      retailerAgreement: store.retailer.retailerAgreement ?? {url: ''},
      hasPickupPoint: 'hasPickupPoint' in store.retailer ? store.retailer.hasPickupPoint : false,
    },
  }));

type RecommendedBlock<NextDelivery, Retailer> = {
  readonly blockId: string | number;
  readonly name: string;
  readonly reqId?: string;
  readonly media?: readonly {readonly images?: readonly {readonly smallUrl?: string | null}[]}[];
  readonly stores?: readonly {
    readonly store: {
      readonly id: number | string;
      readonly deliveryConditionsInformation?: {
        readonly minimumOrderAmount?: number | null;
        readonly nextDelivery?: NextDelivery;
      } | null;
    };
    readonly retailer: Retailer;
  }[];
};

const MAX_BLOCKS = 10;
const MAX_PICTURES = 4;

/** Returns only those fields of the recommended collections that their shelf shows. */
export const takeOnlyNeededForRecCollections = <NextDelivery, Retailer>(answer: {
  readonly reqId?: string;
  readonly blocks?: readonly RecommendedBlock<NextDelivery, Retailer>[];
}) => ({
  reqId: answer.reqId,
  blocks: (answer.blocks ?? []).slice(0, MAX_BLOCKS).map(({blockId, name, reqId, media, stores}) => ({
    blockId,
    name,
    reqId,
    media: (media ?? []).slice(0, MAX_PICTURES).flatMap(({images}) => images?.[0]?.smallUrl || []),
    stores: (stores ?? []).map(({store, retailer}) => ({
      id: store.id,
      minimumOrderAmount: store.deliveryConditionsInformation?.minimumOrderAmount,
      nextDelivery: store.deliveryConditionsInformation?.nextDelivery,
      retailer,
    })),
  })),
});
