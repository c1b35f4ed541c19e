import {usePicture} from '@lmco/dsgn-sstm/views';
import type {Product, ProductBadgeSet} from '@lmco/smodule-products';
import {getDaysLeft, getShownImages} from '@lmco/smodule-products';
import {useIsZooStore} from '@lmco/smodule-stores-map/views';
import {memo} from 'react';
import type {DimensionValue} from 'react-native';
import {formatScore, getDosing, getQuantityDiscountText, getSubtitle} from '../card-texts';
import {GOODS_PHOTO_HEIGHT} from '../measures';
import {getPriceButtonData} from '../pill';
import {CardFace} from './card-face';

type ProductCallback = (product: Product) => void;

export type GoodsCardProps = {
  readonly product: Product;
  /** Number of packs in the cart of its store. */
  readonly packs?: number;
  /** The price of the packs according to the cart. */
  readonly total?: number | undefined;
  readonly isFavorite?: boolean | undefined;
  readonly isAgeConfirmed?: boolean;
  /** Whether to show from how many packs the product is cheaper. */
  readonly isQuantityDiscountShown?: boolean;
  readonly productBadges?: ProductBadgeSet | null | undefined;
  /** The width of the cell by default. */
  readonly width?: DimensionValue | undefined;
  readonly onPress?: ProductCallback | undefined;
  readonly onPlusPress?: ProductCallback | undefined;
  readonly onMinusPress?: ProductCallback | undefined;
  /** Opens the bottom sheet to enter an amount. */
  readonly onAmountPress?: ProductCallback | undefined;
  /** Without it, the card has no heart. */
  readonly onFavoritePress?: ProductCallback | undefined;
  readonly testID?: string | undefined;
};

const bindToProduct = (callback: ProductCallback | undefined, product: Product) =>
  callback && (() => callback(product));

/**
 * The card of a product in lists. Pass the same callbacks to all cards of a list, so that a card re-renders
 * only when its product, quantity or like has changed.
 */
export const GoodsCard = memo((props: GoodsCardProps) => {
  const {product, packs = 0, total, isFavorite, isAgeConfirmed = false, width, testID} = props;
  const {isQuantityDiscountShown = true} = props;
  const {discountPercent, isAdult, isPrescriptionDrug, active, score, scoreDetails} = product;
  const {stockDiscountProductCount, stockDiscountProductLeft} = product;
  const address = getShownImages(product, isAgeConfirmed)[0]?.smallUrl;
  const image = usePicture(address, GOODS_PHOTO_HEIGHT);
  return (
    <CardFace
      {...getPriceButtonData(product, packs, total)}
      subtitle={getSubtitle(product, packs)}
      dosing={getDosing(product)}
      accent={active && isQuantityDiscountShown ? getQuantityDiscountText(product) : undefined}
      image={image}
      discount={active ? discountPercent : 0}
      isForAdults={isAdult && !isAgeConfirmed}
      isPrescriptionDrug={isPrescriptionDrug}
      productBadges={active ? props.productBadges : undefined}
      score={formatScore(score)}
      commentCount={scoreDetails?.commentCount ? String(scoreDetails.commentCount) : undefined}
      stock={
        active && stockDiscountProductCount && stockDiscountProductLeft
          ? {
              count: stockDiscountProductCount,
              left: stockDiscountProductLeft,
              daysLeft: getDaysLeft(product.discountEndsAt),
              isAdded: packs > 0,
            }
          : undefined
      }
      isFavorite={isFavorite}
      isZooProduct={useIsZooStore(product.storeId)}
      width={width}
      testID={testID}
      onPress={bindToProduct(props.onPress, product)}
      onPlusPress={bindToProduct(props.onPlusPress, product)}
      onMinusPress={bindToProduct(props.onMinusPress, product)}
      onAmountPress={bindToProduct(props.onAmountPress, product)}
      onFavoritePress={bindToProduct(props.onFavoritePress, product)}
    />
  );
});
