import type {Product} from '@lmco/smodule-products';
import {EPriceType} from '@lmco/smodule-products';
import {formatPrice, NumberFormatter} from '@lmco/utils-formatters';
import {t} from './texts';

type PricedProduct = Pick<Product, 'price' | 'originalPrice' | 'priceType'> & {
  readonly discount?: number | null | undefined;
  readonly unitPrice?: number | null | undefined;
  readonly itemsPerPack?: number | null | undefined;
};

export type ProductPrice = {
  readonly rouble: string;
  /** Including the currency sign. */
  readonly penny: string;
  readonly fullPrice: number;
};

const getPackPrice = ({price, originalPrice, priceType, ...product}: PricedProduct): number => {
  if (originalPrice === price) return price - (product.discount ?? 0);
  return priceType === EPriceType.PER_PACK ? (product.unitPrice ?? price) : price;
};

/** The price of the packs. If there are none in the cart, the price of the first one. */
export const getProductPrice = (product: PricedProduct, count?: number): ProductPrice => {
  // Rounded only once, to whole kopecks. Otherwise 8.2 × 15 would be a rouble too low.
  const fullPrice = NumberFormatter.convertRoublesToPennies((count || 1) * getPackPrice(product)) / 100;
  return {
    rouble: NumberFormatter.format(Math.trunc(fullPrice)),
    penny: formatPrice(fullPrice).penny,
    fullPrice,
  };
};

const PRICE_TYPES_WITH_TEXT = ['per_gram', 'per_kilo', 'per_item', 'per_pack', 'per_package'] as const;

/** The contents of a pack. For weighed products, and for several packs, also the price of one of them. */
export const getProductSubtitle = (product: PricedProduct, count = 0): string => {
  const {price, priceType} = product;
  const unit = PRICE_TYPES_WITH_TEXT.find(type => type === priceType) ?? 'per_item';
  const quantity = t(unit, {quantity: product.itemsPerPack ?? 1});
  const isWeighed = priceType === EPriceType.PER_KILO;
  if (count <= 1 && !isWeighed) return quantity;
  const value = isWeighed ? (product.unitPrice ?? price) : price;
  return t('longSubtitle', {price: NumberFormatter.format(value, {minimumFractionDigits: 2}), quantity});
};
