import {useCheckAdult} from '@lmco/smodule-adult/views';
import type {CardRetailer} from '@lmco/smodule-product-card/views';
import {SmallCard} from '@lmco/smodule-product-card/views';
import {useCartPacks} from '@lmco/smodule-product-operations/views';
import {memo, useMemo} from 'react';
import {personalProducts} from '../ids';
import {type Msg, makeAddOneMsg, makeNavToProductDetailMsg, makeRemoveOneMsg} from '../messages';
import type {ShelfProduct} from '../state';

type Props = {
  readonly product: ShelfProduct;
  /** Instance ID of the shelf. */
  readonly instanceID: string;
  readonly index: number;
  readonly retailer?: CardRetailer | undefined;
  readonly width?: number | undefined;
};

/** A product of the shelf. It subscribes to the cart itself; the shelf handles its presses. */
export const PersonalProductsItem = memo(({product, instanceID, index, retailer, width}: Props) => {
  const send = useMemo(() => {
    const dispatch = (message: Msg) => personalProducts.dispatch(message, instanceID);
    return {
      onPress: (pressed: ShelfProduct) => dispatch(makeNavToProductDetailMsg(pressed, index)),
      onPlusPress: (pressed: ShelfProduct) => dispatch(makeAddOneMsg(pressed)),
      onMinusPress: (pressed: ShelfProduct) => dispatch(makeRemoveOneMsg(pressed)),
    };
  }, [instanceID, index]);
  return (
    <SmallCard
      {...send}
      product={product}
      productBadges={product.productBadges}
      packs={useCartPacks(product)}
      isAgeConfirmed={!useCheckAdult()}
      retailer={retailer}
      width={width}
      testID={`PersonalProduct.${product.id}`}
    />
  );
});
