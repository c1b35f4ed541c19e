import {useCheckAdult} from '@lmco/smodule-adult/views';
import {openCustomInput} from '@lmco/smodule-product-custom-input';
import {useCartActions, useCartPacks} from '@lmco/smodule-product-operations/views';
import {memo} from 'react';
import {GoodsCard, type GoodsCardProps} from './goods-card';

export type CartGoodsCardProps = Pick<
  GoodsCardProps,
  'product' | 'productBadges' | 'width' | 'testID' | 'onPress' | 'onAmountPress'
> & {
  /** What analytics say of where the card stands. */
  readonly place?: Parameters<typeof useCartActions>[1];
};

// Awaits its feature: smodule-favorites, which knows whether the product is liked. Until then there is no heart.
/** The same card, which knows the cart and the customer's age by itself: a change there draws this card only. */
export const CartGoodsCard = memo(({place, ...props}: CartGoodsCardProps) => {
  const {product} = props;
  const {addOne, removeOne} = useCartActions(product, place);
  return (
    <GoodsCard
      {...props}
      packs={useCartPacks(product)}
      isAgeConfirmed={!useCheckAdult()}
      onPlusPress={addOne}
      onMinusPress={removeOne}
      onAmountPress={props.onAmountPress ?? (pressed => openCustomInput(pressed, place))}
    />
  );
});
