import {EProductSourceType} from '@lmco/smodule-analytics';
import {useCartActions, useLinePacks} from '@lmco/smodule-product-operations/views';
import type {ProductForRender} from '@lmco/smodule-products';
import {memo, useMemo} from 'react';
import {AddToCartSection} from '../blocks/add-to-cart-section';
import type {ProductAnalyticsParams} from '../params';
import type {Msg} from '../screen/messages';
import {msgs} from '../screen/messages';

type Props = {
  readonly product: ProductForRender;
  readonly isLoaded: boolean;
  /** Where the customer came from. */
  readonly place: ProductAnalyticsParams | undefined;
  readonly isWaiting: boolean;
  /** It is bought for an order that is placed, whatever lies in the cart. */
  readonly isForOrder: boolean;
  /** Something must be chosen first: says what. */
  readonly onChoiceMissing: (() => void) | undefined;
  readonly dispatch: (message: Msg) => void;
};

/** Follows the cart by itself: the rest of the page isn't drawn again with every pack. */
export const CartBar = memo((props: Props) => {
  const {product, isLoaded, place, isWaiting, isForOrder, onChoiceMissing, dispatch} = props;
  const packs = useLinePacks(product);
  const isDish = product.options.length > 0;
  // On a slow network the customer needn't wait for the page to buy what the card has shown.
  const early = useCartActions(product, {...place, sourceType: EProductSourceType.ProductCard});
  const actions = useMemo(() => {
    if (isDish) {
      // A plus would go to the same dish with another choice, if that lies in the cart already.
      const add = () => early.setPacks(packs + 1);
      return {add, plus: add, minus: early.removeOne};
    }
    return isLoaded
      ? {
          add: () => dispatch(msgs.onAddPress()),
          plus: () => dispatch(msgs.onPlusPress({})),
          minus: () => dispatch(msgs.onMinusPress()),
          type: () => dispatch(msgs.onCustomInputPress()),
        }
      : {add: early.addOne, plus: early.addOne, minus: early.removeOne};
  }, [isDish, packs, isLoaded, early, dispatch]);
  return (
    <AddToCartSection
      product={product}
      packs={isForOrder ? 0 : packs}
      isWaiting={isWaiting || (isForOrder && !isLoaded)}
      isForOrder={isForOrder}
      isPale={onChoiceMissing !== undefined}
      onAddPress={onChoiceMissing ?? actions.add}
      onPlusPress={actions.plus}
      onMinusPress={actions.minus}
      onAmountPress={actions.type}
    />
  );
});
