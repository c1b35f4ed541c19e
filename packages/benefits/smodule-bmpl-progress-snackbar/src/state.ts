import type {Product} from '@lmco/smodule-products';
import {EPriceType} from '@lmco/smodule-products';
import type {BmplInfo, ProgressItem} from './progress';
import {computeProgress, computeTitle, getBmplDetailsByQuantity} from './progress';

export type BmplProduct = Pick<
  Product,
  'id' | 'sku' | 'name' | 'originalPrice' | 'images' | 'bmplInfo' | 'priceType' | 'maxPerOrder'
>;

/** A product whose quantity has changed. */
export type BmplItem = {readonly product: BmplProduct; readonly quantity: number};

type Params = Readonly<Record<string, unknown>>;

/** The analytics data of a product. */
export type AnalyticsRecord = Params & {
  /** The number of steps that the quantity has reached. */
  readonly stepViewed: number;
  /** The number of steps in the last event that was sent. */
  readonly stepAnalyticsSent: number | undefined;
  readonly bmplItem: BmplItem;
  readonly lineItemUuid?: string | undefined;
};

export type State = {
  /** While one toast closes, the next one waits. */
  readonly type: 'READY' | 'CLOSING';
  readonly data: {
    /** The first item is the one that is shown. */
    readonly items: readonly BmplItem[];
    /** By product id. */
    readonly analytics: Readonly<Record<string, AnalyticsRecord>>;
  };
};

/**
 * Returns only the steps that an order can reach, so that no discount is promised for more items than are
 * available.
 */
const getReachableSteps = ({bmplInfo, maxPerOrder}: BmplProduct): BmplInfo => {
  const steps = Object.entries(bmplInfo ?? {}).filter(
    ([target]) => !maxPerOrder || Number(target) <= maxPerOrder,
  );
  return steps.length > 0 ? Object.fromEntries(steps) : null;
};

/**
 * Returns `undefined` for products without steps. Steps of weighed products don't count, because they are
 * kilograms and not items.
 */
export const toBmplItem = (product: BmplProduct, quantity: number): BmplItem | undefined => {
  const bmplInfo = product.priceType === EPriceType.PER_KILO ? null : getReachableSteps(product);
  return bmplInfo ? {product: {...product, bmplInfo}, quantity} : undefined;
};

export type ToastData = {
  readonly id: string;
  readonly title: string;
  readonly text: string;
  readonly quantity: number;
  readonly bmplProgressItems: readonly ProgressItem[];
  /** The URL of the photo, if there is one. */
  readonly photo: string | undefined;
};

export const mapBmplItemToToastData = ({product, quantity}: BmplItem): ToastData => ({
  id: product.id,
  title: computeTitle(product.bmplInfo, quantity),
  text: product.name,
  quantity,
  bmplProgressItems: computeProgress(product.bmplInfo, quantity),
  photo: product.images[0]?.miniUrl || undefined,
});

export const composeBmplToastViewAnalytics = (
  bmplItem: BmplItem,
  params: Params,
  stepAnalyticsSent: number | undefined,
): AnalyticsRecord => {
  const {product, quantity} = bmplItem;
  const steps = computeProgress(product.bmplInfo, quantity);
  return {
    ...params,
    productSku: product.sku,
    skuName: product.name,
    stepsCount: steps.length,
    stepViewed: steps.filter(({targetQuantity}) => targetQuantity <= quantity).length,
    defaultPrice: product.originalPrice,
    maxDiscount: Math.max(...steps.map(({discountPercent}) => discountPercent)),
    viewedDiscount: getBmplDetailsByQuantity(product.bmplInfo, quantity).lastReached?.discountPercent ?? 0,
    stepAnalyticsSent,
    bmplItem,
  };
};
