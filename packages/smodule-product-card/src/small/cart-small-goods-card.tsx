import {useCheckAdult} from '@lmco/smodule-adult/views';
import {useCartActions, useCartPacks} from '@lmco/smodule-product-operations/views';
import {memo} from 'react';
import {SmallCard, type SmallCardProps} from './small-card';

export type CartSmallGoodsCardProps = Omit<
  SmallCardProps,
  'packs' | 'total' | 'isAgeConfirmed' | 'onPlusPress' | 'onMinusPress'
> & {
  /** What analytics say of where the card stands. */
  readonly place?: Parameters<typeof useCartActions>[1];
};

/** The small card, which knows the cart and the customer's age by itself: a change there draws this card only. */
export const CartSmallGoodsCard = memo(({place, ...props}: CartSmallGoodsCardProps) => {
  const {product} = props;
  const {addOne, removeOne} = useCartActions(product, place);
  return (
    <SmallCard
      {...props}
      packs={useCartPacks(product)}
      isAgeConfirmed={!useCheckAdult()}
      onPlusPress={addOne}
      onMinusPress={removeOne}
    />
  );
});
