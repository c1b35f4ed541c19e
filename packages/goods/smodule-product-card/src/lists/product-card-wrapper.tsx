import {useStyles} from '@lmco/dsgn-sstm';
import {memo, useMemo} from 'react';
import type {ListControls} from './list-controls';
import {ProductCardRedesign, type ProductCardRedesignProps} from './product-card-redesign';

/** An item of a redesigned list. */
export type RedesignedItem = Pick<
  ProductCardRedesignProps,
  | 'id'
  | 'name'
  | 'image'
  | 'quantityLabel'
  | 'originalPrice'
  | 'unitPrice'
  | 'packs'
  | 'maxPerOrder'
  | 'priceType'
  | 'isFavorite'
  | 'isPrescriptionDrug'
  | 'isZooProduct'
  | 'productBadges'
  | 'retailerName'
> & {
  /** What the card shows as its price. */
  readonly pricePerUnit: number;
  readonly discountBadge: {readonly discount: number};
  readonly store?: {readonly etaString?: string; readonly onDemand?: boolean} | undefined;
  readonly retailerLogoUrl?: string | undefined;
};

export type ProductCardWrapperProps = {
  readonly item: RedesignedItem;
  readonly controls: ListControls<RedesignedItem>;
  readonly extraData: Pick<ProductCardRedesignProps, 'isShowTopBadges' | 'testID' | 'isProductCentric'>;
};

/** Two cards and the gaps around them fill the screen. */
const GAPS = 24;

/** Binds the card of a redesigned list to the list's controls. */
export const ProductCardWrapper = memo(({item, controls, extraData}: ProductCardWrapperProps) => {
  const {windowWidth} = useStyles().theme.constants;
  const {id} = item;
  // biome-ignore lint/correctness/useExhaustiveDependencies: an item that was only renewed must not draw its card again
  const callbacks = useMemo(
    () => ({
      onToggleFavorites: () => controls.onToggleFavoritesHandle?.(item),
      onPressCard: () => controls.onPressCardHandler(item),
      onInputPress: () => controls.onOpenCustomInput(item),
    }),
    [controls, id],
  );
  return (
    <ProductCardRedesign
      {...callbacks}
      id={id}
      name={item.name}
      image={item.image}
      price={item.pricePerUnit}
      originalPrice={item.originalPrice}
      unitPrice={item.unitPrice}
      priceType={item.priceType}
      discount={item.discountBadge.discount}
      quantityLabel={item.quantityLabel}
      packs={item.packs}
      maxPerOrder={item.maxPerOrder}
      productBadges={item.productBadges}
      isFavorite={item.isFavorite}
      isPrescriptionDrug={item.isPrescriptionDrug}
      isZooProduct={item.isZooProduct}
      isShowLikeButton
      isBigCard
      isShowTopBadges={extraData.isShowTopBadges}
      isProductCentric={extraData.isProductCentric}
      testID={extraData.testID}
      width={(windowWidth - GAPS) / 2}
      etaString={item.store?.etaString}
      onDemand={item.store?.onDemand}
      retailerName={item.retailerName}
      retailerLogoUri={item.retailerLogoUrl}
      onPlusPress={controls.onPlusPressHandler}
      onMinusPress={controls.onMinusPressHandler}
      onSetCount={controls.onSetCountHandler}
      onImageLoadError={controls.onImageLoadError}
    />
  );
});
