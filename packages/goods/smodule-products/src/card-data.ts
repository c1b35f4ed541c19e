import {NumberFormatter, type SplittedPrice, splittedPrice} from '@lmco/utils-formatters';
import type {ProductBadgeSet} from './badges';
import {getLineItemInfo} from './line';
import type {Product} from './product';
import type {LineItem} from './sums';

export type ProductCardInput = {
  readonly product: Product;
  readonly lineItem?: LineItem | null | undefined;
  readonly isLike?: boolean | undefined;
  readonly productBadges?: ProductBadgeSet | null | undefined;
  /** Measured by the list. */
  readonly height?: number | undefined;
};

export type ProductCardData = {
  readonly price: SplittedPrice;
  readonly priceWithoutDiscount: SplittedPrice;
  readonly priceInPennies: number;
  readonly priceInPenniesWithoutDiscount: number;
  readonly hasDiscount: boolean;
  readonly discountLabel: string;
  /** Number of packs in the cart. */
  readonly amount: number;
  readonly hasAmount: boolean;
  readonly amountLabel: string;
  readonly isLike: boolean;
  readonly productBadges: ProductBadgeSet | null;
  readonly height: number | undefined;
};

const splitPrice = (kopecks: number) => splittedPrice(kopecks, '₽', NumberFormatter.format);

/** All numbers and texts of a product card. */
export const getProductCardData = (input: ProductCardInput): ProductCardData => {
  const {product, lineItem, isLike = false, productBadges = null, height} = input;
  const {packs, total, savingsPrice, quantityLabel} = getLineItemInfo(lineItem, product);
  const priceInPennies = NumberFormatter.convertRoublesToPennies(total);
  const priceInPenniesWithoutDiscount = NumberFormatter.convertRoublesToPennies(
    packs > 0 ? total + savingsPrice : savingsPrice,
  );
  return {
    price: splitPrice(priceInPennies),
    priceWithoutDiscount: splitPrice(priceInPenniesWithoutDiscount),
    priceInPennies,
    priceInPenniesWithoutDiscount,
    hasDiscount: priceInPennies < priceInPenniesWithoutDiscount,
    discountLabel: product.discountPercent > 0 ? `−${product.discountPercent}%` : '',
    amount: packs,
    hasAmount: packs > 0,
    amountLabel: quantityLabel,
    isLike,
    productBadges,
    height,
  };
};
