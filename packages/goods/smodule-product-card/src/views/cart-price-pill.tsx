import {openCustomInput} from '@lmco/smodule-product-custom-input';
import {useCartActions, useCartPacks} from '@lmco/smodule-product-operations/views';
import type {Product} from '@lmco/smodule-products';
import {memo} from 'react';
import {getPillNumbers} from '../pill';
import {PricePill, type PricePillProps} from './price-pill';

export type CartPricePillProps = Pick<PricePillProps, 'size' | 'onAmountPress' | 'testID'> & {
  readonly product: Product;
  /** What analytics say of where the pill stands. */
  readonly place?: Parameters<typeof useCartActions>[1];
};

/** The pill of a product that knows the cart by itself. */
export const CartPricePill = memo(({product, place, ...props}: CartPricePillProps) => {
  const {addOne, removeOne} = useCartActions(product, place);
  return (
    <PricePill
      {...getPillNumbers(product, useCartPacks(product))}
      {...props}
      onPlusPress={addOne}
      onMinusPress={removeOne}
      onAmountPress={props.onAmountPress ?? (() => openCustomInput(product, place))}
    />
  );
});
