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
  /** What analytics say of where the card stands. */
  readonly place?: Parameters<typeof useCartActions>[1];
};

/** The same card, which knows the cart, the favourites and the customer's age by itself: a change there draws this card only. */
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
