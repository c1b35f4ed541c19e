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
  /** Where the customer came from, for analytics. */
  readonly place: ProductAnalyticsParams | undefined;
  readonly isVariantLoading: boolean;
  /** The product is added to a placed order, so the quantity in the cart doesn't matter. */
  readonly isForPlacedOrder: boolean;
  /** Set if a required option is missing. Shows which one. */
  readonly onChoiceMissing: (() => void) | undefined;
  readonly dispatch: (message: Msg) => void;
};

/** Subscribes to the cart itself, so that the rest of the screen doesn't re-render with every pack. */
export const CartBar = memo((props: Props) => {
  const {product, isLoaded, place, isVariantLoading, isForPlacedOrder, onChoiceMissing, dispatch} = props;
  const packs = useLinePacks(product);
  const isDish = product.options.length > 0;
  // On a slow network, the customer can already buy what the product card has shown.
  const early = useCartActions(product, {...place, sourceType: EProductSourceType.ProductCard});
  const actions = useMemo(() => {
    if (isDish) {
      // `addOne` could add to the same dish with other options, if that is already in the cart.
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
      packs={isForPlacedOrder ? 0 : packs}
      isVariantLoading={isVariantLoading || (isForPlacedOrder && !isLoaded)}
      isForPlacedOrder={isForPlacedOrder}
      isOptionMissing={onChoiceMissing !== undefined}
      onAddPress={onChoiceMissing ?? actions.add}
      onPlusPress={actions.plus}
      onMinusPress={actions.minus}
      onAmountPress={actions.type}
    />
  );
});
