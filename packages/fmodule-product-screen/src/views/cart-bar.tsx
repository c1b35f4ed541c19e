import {EProductSourceType} from '@lmco/smodule-analytics';
import {useCartActions, useCartPacks} from '@lmco/smodule-product-operations/views';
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
  readonly dispatch: (message: Msg) => void;
};

/** Follows the cart by itself: the rest of the page isn't drawn again with every pack. */
export const CartBar = memo(({product, isLoaded, place, isWaiting, dispatch}: Props) => {
  const packs = useCartPacks(product);
  // On a slow network the customer needn't wait for the page to buy what the card has shown.
  const early = useCartActions(product, {...place, sourceType: EProductSourceType.ProductCard});
  const actions = useMemo(
    () =>
      isLoaded
        ? {
            add: () => dispatch(msgs.onAddPress()),
            plus: () => dispatch(msgs.onPlusPress({})),
            minus: () => dispatch(msgs.onMinusPress()),
            type: () => dispatch(msgs.onCustomInputPress()),
          }
        : {add: early.addOne, plus: early.addOne, minus: early.removeOne},
    [isLoaded, early, dispatch],
  );
  return (
    <AddToCartSection
      product={product}
      packs={packs}
      isWaiting={isWaiting}
      onAddPress={actions.add}
      onPlusPress={actions.plus}
      onMinusPress={actions.minus}
      onAmountPress={actions.type}
    />
  );
});
