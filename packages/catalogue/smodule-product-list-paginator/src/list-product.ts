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

/** When goods of a store come, for cards that stand among those of other stores. */
export type StoreDeliveryInfo = {
  readonly id: number;
  readonly onDemand: boolean;
  readonly etaString?: string;
  readonly summaryString?: string | undefined;
};

type NextDelivery = NonNullable<ListedStoreDTO['nextDelivery']>;

const writeEta = (next: NextDelivery, isOnDemand: boolean): string => {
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
  // Lists of goods write the kinds in capitals, lists of stores don't.
  const onDemand = nextDelivery.kind?.toLowerCase() === ENextDeliveryKind.ON_DEMAND;
  return {
    id,
    onDemand,
    etaString: writeEta(nextDelivery, onDemand),
    summaryString: nextDelivery.summary ?? undefined,
  };
};

/** A product of a list, with what the list knows of its store. */
export type FeedProduct = Product & {
  readonly retailerLogoUrl?: string | undefined;
  readonly store?: StoreDeliveryInfo | undefined;
  readonly isProductOfTheDay?: boolean | undefined;
  readonly adsMeta?: ProductAdsMeta | null | undefined;
  /** How many lines its texts take, where cards grow with them. */
  readonly redesignType?: ContentKey | undefined;
};

export type MeasuredProductDTO = ListedProductDTO & {readonly redesignType?: ContentKey | undefined};

/** `promoBadges` are those of the same answer. An answer leaves the store out where its request named one. */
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
