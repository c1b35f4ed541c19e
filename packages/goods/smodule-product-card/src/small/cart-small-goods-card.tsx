import {useCheckAdult} from '@lmco/smodule-adult/views';
import {openCustomInput} from '@lmco/smodule-product-custom-input';
import {useCartActions, useCartPacks, useChosenTotal} from '@lmco/smodule-product-operations/views';
import type {Product} from '@lmco/smodule-products';
import {memo, useCallback} from 'react';
import {SmallCard, type SmallCardProps} from './small-card';

export type CartSmallGoodsCardProps = Omit<
  SmallCardProps,
  'packs' | 'total' | 'isAgeConfirmed' | 'onPlusPress' | 'onMinusPress'
> & {
  /** What analytics say of where the card stands. */
  readonly place?: Parameters<typeof useCartActions>[1];
};

/** What the packs cost depends on what was chosen for them. */
const DishCard = (props: SmallCardProps) => <SmallCard {...props} total={useChosenTotal(props.product)} />;

/** The small card, which knows the cart and the customer's age by itself: a change there draws this card only. */
export const CartSmallGoodsCard = memo(({place, ...props}: CartSmallGoodsCardProps) => {
  const {product} = props;
  const {addOne, removeOne} = useCartActions(product, place);
  const typeAmount = useCallback((pressed: Product) => openCustomInput(pressed, place), [place]);
  const Card = product.options.length > 0 ? DishCard : SmallCard;
  return (
    <Card
      {...props}
      packs={useCartPacks(product)}
      isAgeConfirmed={!useCheckAdult()}
      onPlusPress={addOne}
      onMinusPress={removeOne}
      onAmountPress={props.onAmountPress ?? typeAmount}
    />
  );
});
