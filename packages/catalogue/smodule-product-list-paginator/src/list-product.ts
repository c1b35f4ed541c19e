import {convertDateByServerOffset} from '@lmco/core-utils';
import type {ContentKey} from '@lmco/smodule-product-card';
import type {Product, PromoBadgeDTO} from '@lmco/smodule-products';
import {convertDtoToProduct} from '@lmco/smodule-products';
import type {ProductAdsMeta} from '@lmco/smodule-recommendations';
import {convertAdsMeta} from '@lmco/smodule-recommendations';
import {ENextDeliveryKind} from '@lmco/smodule-stores';
import {capFirst, dateFormatter} from '@lmco/utils-formatters';
import {NO_STORE_ID} from './constants';
import type {ListedProductDTO, ListedStoreDTO} from './server';
import {t} from './texts';

/** Delivery time of a store, for cards in a list of several stores. */
export type StoreDeliveryInfo = {
  readonly id: number;
  readonly onDemand: boolean;
  readonly etaString?: string;
  readonly summaryString?: string | undefined;
};

type NextDelivery = NonNullable<ListedStoreDTO['nextDelivery']>;

const formatEta = (next: NextDelivery, isOnDemand: boolean): string => {
  if (isOnDemand)
    return t('slotFormats.onDemand', {
      min: next.estimateMinutesMin ?? '',
      max: next.estimateMinutesMax ?? '',
    });
  const start = convertDateByServerOffset(next.startsAt ?? '');
  return t('slotFormats.from', {
    prefix: capFirst(dateFormatter.getDateWithTodayReplace(start)),
    time: dateFormatter.getTime(start),
  });
};

export const getStoreDeliveryInfo = ({id, nextDelivery}: ListedStoreDTO): StoreDeliveryInfo => {
  if (!nextDelivery?.id) return {id, onDemand: false};
  // Lists of products have the kinds in upper case, lists of stores in lower case.
  const onDemand = nextDelivery.kind?.toLowerCase() === ENextDeliveryKind.ON_DEMAND;
  return {
    id,
    onDemand,
    etaString: formatEta(nextDelivery, onDemand),
    summaryString: nextDelivery.summary ?? undefined,
  };
};

/** A product of a list, with what the list knows about its store. */
export type FeedProduct = Product & {
  readonly retailerLogoUrl?: string | undefined;
  readonly store?: StoreDeliveryInfo | undefined;
  readonly isProductOfTheDay?: boolean | undefined;
  readonly adsMeta?: ProductAdsMeta | null | undefined;
  /** How many lines its texts take, for cards whose height depends on them. */
  readonly redesignType?: ContentKey | undefined;
};

export type MeasuredProductDTO = ListedProductDTO & {readonly redesignType?: ContentKey | undefined};

/**
 * `promoBadges` come from the same response. `listStoreId` is needed because a response omits the store if
 * the request contained it.
 */
export const convertDtoWithAdsToProduct = (
  dto: MeasuredProductDTO,
  promoBadges?: readonly PromoBadgeDTO[],
  listStoreId: number = NO_STORE_ID,
): FeedProduct => {
  const {store, retailer, retailerId, retailerName, redesignType, adsMeta, isProductOfTheDay} = dto;
  const storeId = dto.storeId ?? store?.id ?? listStoreId;
  return Object.assign(convertDtoToProduct({...dto, storeId}, promoBadges), {
    redesignType,
    adsMeta: convertAdsMeta(adsMeta),
    isProductOfTheDay,
    retailerLogoUrl: retailer?.appearance?.miniLogoImage ?? undefined,
    retailerName: retailer?.name ?? retailerName,
    retailerId: retailerId ?? retailer?.id,
    store: store ? getStoreDeliveryInfo(store) : undefined,
  });
};
