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
  /** Where the card is shown, for analytics. */
  readonly place?: Parameters<typeof useCartActions>[1];
};

/** The price of the packs depends on their options. */
const DishCard = (props: SmallCardProps) => <SmallCard {...props} total={useChosenTotal(props.product)} />;

/**
 * A small card that subscribes to the cart and the age confirmation itself, so that a change re-renders only
 * this card.
 */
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
