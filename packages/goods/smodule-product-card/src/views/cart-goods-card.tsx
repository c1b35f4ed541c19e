import {useCheckAdult} from '@lmco/smodule-adult/views';
import {toggleFavorite} from '@lmco/smodule-favorites/views';
import {openCustomInput} from '@lmco/smodule-product-custom-input';
import {useCartActions, useCartPacks} from '@lmco/smodule-product-operations/views';
import {memo} from 'react';
import type {GoodsCardProps} from './goods-card';
import {HeartGoodsCard} from './heart-goods-card';

export type CartGoodsCardProps = Pick<
  GoodsCardProps,
  'product' | 'productBadges' | 'width' | 'testID' | 'onPress' | 'onAmountPress'
> & {
  /** Where the card is shown, for analytics. */
  readonly place?: Parameters<typeof useCartActions>[1];
};

/**
 * The same card, but it subscribes to the cart, the likes and the age confirmation itself, so that a change
 * re-renders only this card.
 */
export const CartGoodsCard = memo(({place, ...props}: CartGoodsCardProps) => {
  const {product} = props;
  const {addOne, removeOne} = useCartActions(product, place);
  return (
    <HeartGoodsCard
      {...props}
      packs={useCartPacks(product)}
      isAgeConfirmed={!useCheckAdult()}
      onPlusPress={addOne}
      onMinusPress={removeOne}
      onFavoritePress={pressed => toggleFavorite({product: pressed, analyticParams: place})}
      onAmountPress={props.onAmountPress ?? (pressed => openCustomInput(pressed, place))}
    />
  );
});
