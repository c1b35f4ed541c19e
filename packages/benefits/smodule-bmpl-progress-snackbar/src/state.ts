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

/** What events say of a product. */
export type AnalyticsRecord = Params & {
  /** How many steps are reached. */
  readonly stepViewed: number;
  /** What the last event has said of them. */
  readonly stepAnalyticsSent: number | undefined;
  readonly bmplItem: BmplItem;
  readonly lineItemUuid?: string | undefined;
};

export type State = {
  /** While one closes, the next one waits. */
  readonly type: 'READY' | 'CLOSING';
  readonly data: {
    /** The first one shows. */
    readonly items: readonly BmplItem[];
    /** By the product's id. */
    readonly analytics: Readonly<Record<string, AnalyticsRecord>>;
  };
};

/** The steps that an order can reach: nobody is promised a discount for more than there is. */
const getReachable = ({bmplInfo, maxPerOrder}: BmplProduct): BmplInfo => {
  const steps = Object.entries(bmplInfo ?? {}).filter(
    ([target]) => !maxPerOrder || Number(target) <= maxPerOrder,
  );
  return steps.length > 0 ? Object.fromEntries(steps) : null;
};

/** Nothing for what has no steps. Those of weighed goods are kilograms, which aren't counted in pieces. */
export const toBmplItem = (product: BmplProduct, quantity: number): BmplItem | undefined => {
  const bmplInfo = product.priceType === EPriceType.PER_KILO ? null : getReachable(product);
  return bmplInfo ? {product: {...product, bmplInfo}, quantity} : undefined;
};

export type ToastData = {
  readonly id: string;
  readonly title: string;
  readonly text: string;
  readonly quantity: number;
  readonly bmplProgressItems: readonly ProgressItem[];
  /** The address of the photo, if there is one. */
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
