import {useAnimatedStyle, useSharedValue, withTiming} from '@lmco/core-animation/views';
import {useCheckAdult} from '@lmco/smodule-adult/views';
import {openCustomInput} from '@lmco/smodule-product-custom-input';
import {type CartActions, useCartActions, useLinePacks} from '@lmco/smodule-product-operations/views';
import {memo, useLayoutEffect, useRef, useState} from 'react';
import {StyleSheet} from 'react-native';
import {getItemTexts} from '../../nodes/item-name';
import type {ENodeTypes} from '../../nodes/node';
import {getLinePresentation} from '../line-info';
import type {RowProps} from '../row';
import {t} from '../texts';
import {ItemView} from './item-view';
import {WithPickupSectionItemStyles} from './pickup-section-styles';
import {SwipeActions} from './swipe-actions';

const FADE_ANIMATION = {duration: 160};

/** Fades the row out as soon as its last pack is removed, and back in if the cart refuses that. */
const useFadeWhenRemoved = (itemKey: string, isLeft: boolean) => {
  const opacity = useSharedValue(isLeft ? 0 : 1);
  const previousItem = useRef({itemKey, isLeft});
  useLayoutEffect(() => {
    const before = previousItem.current;
    previousItem.current = {itemKey, isLeft};
    const goal = isLeft ? 0 : 1;
    // The list has reused the view for another item.
    if (before.itemKey !== itemKey) opacity.set(goal);
    else if (before.isLeft !== isLeft) opacity.set(withTiming(goal, FADE_ANIMATION));
  }, [itemKey, isLeft, opacity]);
  return useAnimatedStyle(() => ({opacity: opacity.value}));
};

type ItemRowProps = RowProps<ENodeTypes.SMALL_CART_ITEM> & {
  readonly packs: number;
  readonly actions: CartActions;
  readonly isAgeConfirmed: boolean;
  readonly onAmountPress: () => void;
};

export const ItemRow = (props: ItemRowProps) => {
  const {node, controls, packs, actions, isAgeConfirmed, onAmountPress, testID} = props;
  const {product, productInStock, isLiked, isPickupItem, isLastPickupItemInStock} = node.data;
  const {spokenName: name} = getItemTexts(node.data);
  const {toggleFavorite} = controls;
  const {total, savingsPrice, quantityLabel} = getLinePresentation({packs}, product);
  // Used until the list has this information too.
  const [emptied, setEmptied] = useState({uniqId: '', packs: 0});
  const justRemovedPacks = emptied.uniqId === node.uniqId ? emptied.packs : 0;
  const restorablePacks = packs === 0 ? (node.data.restorablePacks ?? justRemovedPacks) : 0;
  const remove = () => {
    if (productInStock && packs > 0) {
      const row = {uniqId: node.uniqId, packs};
      setEmptied(row);
      controls.keepEmptiedRow(row);
    }
    actions.setPacks(0);
  };
  const restorePacks = () => {
    actions.setPacks(restorablePacks);
    controls.trackRestored(product);
  };
  const isLeft = packs === 0 && restorablePacks === 0;
  const fading = useFadeWhenRemoved(node.uniqId, isLeft);
  return (
    <WithPickupSectionItemStyles
      isPickupItem={isPickupItem}
      hasBottomBorderRadius={isLastPickupItemInStock}
      hasBottomOffset={isLastPickupItemInStock}
    >
      <SwipeActions
        itemKey={node.uniqId}
        isPickupItem={isPickupItem}
        isLeft={isLeft}
        style={[styles.row, fading]}
        remove={{label: t('item.accessibility.remove', {name}), onPress: remove}}
        like={
          toggleFavorite && product.sku
            ? {
                isLiked,
                label: t(isLiked ? 'item.accessibility.dislike' : 'item.accessibility.like', {name}),
                onPress: () => toggleFavorite(product),
              }
            : undefined
        }
      >
        <ItemView
          data={node.data}
          total={total}
          oldTotal={savingsPrice > 0 && packs > 0 ? total + savingsPrice : undefined}
          quantityLabel={quantityLabel}
          isAgeConfirmed={isAgeConfirmed}
          onPress={() => controls.openProduct(product)}
          onPlusPress={actions.addOne}
          onMinusPress={packs === 1 ? remove : actions.removeOne}
          onAmountPress={onAmountPress}
          onRemovePress={remove}
          onReturnPress={restorablePacks > 0 ? restorePacks : undefined}
          onPrescriptionPress={() => controls.openSaleInfo('prescription')}
          testID={testID}
        />
      </SwipeActions>
    </WithPickupSectionItemStyles>
  );
};

/** The place of the change for analytics. */
const ANALYTICS_PLACE = {source: 'cart'};

/** An item of the cart. The row reads the cart itself, so a press shows in the same frame. */
export const HorizontalCartProductItem = memo((props: RowProps<ENodeTypes.SMALL_CART_ITEM>) => {
  const {product} = props.node.data;
  return (
    <ItemRow
      {...props}
      packs={useLinePacks(product)}
      actions={useCartActions(product, ANALYTICS_PLACE)}
      isAgeConfirmed={!useCheckAdult()}
      onAmountPress={() => openCustomInput(product, ANALYTICS_PLACE)}
    />
  );
});

const styles = StyleSheet.create({row: {flex: 1}});
