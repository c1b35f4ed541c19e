import {usePicture} from '@lmco/dsgn-sstm/views';
import type {Product, ProductBadgeSet} from '@lmco/smodule-products';
import {getDaysLeft, getShownImages} from '@lmco/smodule-products';
import {StockBar} from '@lmco/smodule-products/views';
import {useIsZooStore} from '@lmco/smodule-stores-map/views';
import {memo} from 'react';
import type {DimensionValue} from 'react-native';
import {getCheaperFrom, getDosing, getScore, getSubtitle} from '../card-texts';
import {GOODS_PHOTO_HEIGHT} from '../measures';
import {getPillNumbers} from '../pill';
import {CardFace} from './card-face';

type OnProduct = (product: Product) => void;

export type GoodsCardProps = {
  readonly product: Product;
  /** In the cart of its store. */
  readonly packs?: number;
  /** What the cart says that they cost. */
  readonly total?: number | undefined;
  readonly isFavorite?: boolean | undefined;
  readonly isAgeConfirmed?: boolean;
  /** Says from how many packs on they cost less. */
  readonly isCheaperTold?: boolean;
  readonly productBadges?: ProductBadgeSet | null | undefined;
  /** Its cell's by itself. */
  readonly width?: DimensionValue | undefined;
  readonly onPress?: OnProduct | undefined;
  readonly onPlusPress?: OnProduct | undefined;
  readonly onMinusPress?: OnProduct | undefined;
  /** Opens the entry of an amount. */
  readonly onAmountPress?: OnProduct | undefined;
  /** Without it there is no heart. */
  readonly onFavoritePress?: OnProduct | undefined;
  readonly testID?: string | undefined;
};

/** Binds a callback of the list to this card's product. */
const bind = (callback: OnProduct | undefined, product: Product) => callback && (() => callback(product));

/**
 * The card of a product in lists. It draws what it is given: pass the same callbacks to all cards of a list, and only
 * those are drawn again whose product, packs or heart have changed.
 */
export const GoodsCard = memo((props: GoodsCardProps) => {
  const {product, packs = 0, total, isFavorite, isAgeConfirmed = false, width, testID} = props;
  const {isCheaperTold = true} = props;
  const {discountPercent, isAdult, isPrescriptionDrug, active, score, scoreDetails} = product;
  const {stockDiscountProductCount, stockDiscountProductLeft} = product;
  const address = getShownImages(product, isAgeConfirmed)[0]?.smallUrl;
  const image = usePicture(address, GOODS_PHOTO_HEIGHT);
  return (
    <CardFace
      {...getPillNumbers(product, packs, total)}
      subtitle={getSubtitle(product, packs)}
      dosing={getDosing(product)}
      accent={active && isCheaperTold ? getCheaperFrom(product) : undefined}
      image={image}
      discount={active ? discountPercent : 0}
      isForAdults={isAdult && !isAgeConfirmed}
      isPrescriptionDrug={isPrescriptionDrug}
      productBadges={active ? props.productBadges : undefined}
      score={getScore(score)}
      commentCount={scoreDetails?.commentCount ? String(scoreDetails.commentCount) : undefined}
      extra={
        active && stockDiscountProductCount && stockDiscountProductLeft ? (
          <StockBar
            count={stockDiscountProductCount}
            left={stockDiscountProductLeft}
            daysLeft={getDaysLeft(product.discountEndsAt)}
            isAdded={packs > 0}
          />
        ) : undefined
      }
      isFavorite={isFavorite}
      isZooProduct={useIsZooStore(product.storeId)}
      width={width}
      testID={testID}
      onPress={bind(props.onPress, product)}
      onPlusPress={bind(props.onPlusPress, product)}
      onMinusPress={bind(props.onMinusPress, product)}
      onAmountPress={bind(props.onAmountPress, product)}
      onFavoritePress={bind(props.onFavoritePress, product)}
    />
  );
});
