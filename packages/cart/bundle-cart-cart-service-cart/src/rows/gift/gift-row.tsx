import {CartService} from '@lmco/cart-service';
import {useComputed, useSignal} from '@lmco/core-runtime/views';
import {GiftFromOrderAmount} from '@lmco/smodule-gift-from-order-amount';
import {
  GiftBanner,
  GiftSnippetItem,
  type GiftSnippetItemProps,
} from '@lmco/smodule-gift-from-order-amount/views';
import {useLinePacks} from '@lmco/smodule-product-operations/views';
import {combineTestID} from '@lmco/utils-views';
import {memo, type PropsWithChildren} from 'react';
import {StyleSheet} from 'react-native';
import type {ENodeTypes} from '../../nodes/node';
import {giftSwipe} from '../items/measures';
import {SwipeActions} from '../items/swipe-actions';
import type {RowProps} from '../row';
import {t} from '../texts';

type GiftProps = Pick<GiftSnippetItemProps, 'product' | 'onRemoveOne'>;

const WithSwipeToDeleteGift = ({product, onRemoveOne, children}: PropsWithChildren<GiftProps>) => (
  <SwipeActions
    itemKey={product.id}
    isPickupItem={false}
    isLeft={false}
    style={styles.row}
    iconDisplayLimit={giftSwipe.ICON_DISPLAY_LIMIT}
    maxButtonWidth={giftSwipe.REMOVE_GIFT_BUTTON_MAX_WIDTH}
    remove={{label: t('item.accessibility.remove', {name: product.name}), onPress: onRemoveOne}}
  >
    {children}
  </SwipeActions>
);

/** Returns the total of the store's products, which changes at once with a press. */
const useStoreTotal = (storeId: number): number =>
  useComputed(() => CartService.getTotalPriceByStoreId(storeId) ?? 0, [storeId]);

const ANALYTICS_PLACE = {source: 'cart', position: 0, sourceScreenName: 'cart'};
const CHANGE_ANALYTICS = {analyticParams: ANALYTICS_PLACE, analyticBeforeSendParams: ANALYTICS_PLACE};

/**
 * The store's gift for a large order: first how much is missing, then the button to take it, and then the
 * gift itself.
 */
export const GiftRow = memo(({node, testID}: RowProps<ENodeTypes.GIFT_ITEM>) => {
  const {product, minCartPrice} = node.data;
  const {id, storeId, retailerId, retailerSku} = product;
  const packs = useLinePacks(product);
  const total = useStoreTotal(storeId);
  const {state: steps} = useSignal(GiftFromOrderAmount.cartItemsStateMap);
  const isLoading = steps.get(id)?.additionStep === 'loading';
  const rowID = combineTestID(testID, 'Gift');
  const open = () =>
    void GiftFromOrderAmount.openGiftCard({
      offerId: id,
      storeId: String(storeId),
      retailerId: String(retailerId),
      retailerSku,
      minCartPrice,
      hasControls: true,
      analyticParams: ANALYTICS_PLACE,
    });
  const remove = () => GiftFromOrderAmount.removeProductFromCart({product, ...CHANGE_ANALYTICS});
  return packs > 0 && !isLoading ? (
    <WithSwipeToDeleteGift product={product} onRemoveOne={remove}>
      <GiftSnippetItem product={product} isActive onRemoveOne={remove} onSnippetPress={open} testID={rowID} />
    </WithSwipeToDeleteGift>
  ) : (
    <GiftBanner
      key={id}
      product={product}
      minCartPrice={minCartPrice}
      currentPrice={packs > 0 ? total - product.price : total}
      isLoading={isLoading}
      onTakeGift={() => GiftFromOrderAmount.addProductToCart({product, ...CHANGE_ANALYTICS})}
      onPress={open}
      testID={rowID}
    />
  );
});

const styles = StyleSheet.create({row: {flex: 1}});
