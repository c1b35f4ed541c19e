import {stateProvider} from '@lmco/core-runtime';
import {useComputed} from '@lmco/core-runtime/views';
import {createStyleSheet, EPaddings, useStyles} from '@lmco/dsgn-sstm';
import {useReserveBottomSpace} from '@lmco/dsgn-sstm/views';
import {publicDCSStorageSelectors} from '@lmco/smodule-delivery-terms';
import {useCanShowWithoutShift} from '@lmco/smodule-navigation/views';
import {getPickupKind} from '@lmco/smodule-products';
import {memo, useCallback, useEffect, useState} from 'react';
import {View} from 'react-native';
import {cartScreen} from '../../ids';
import {isItemNode} from '../../nodes/item-nodes';
import type {CartNode, NodeOf} from '../../nodes/node';
import {ENodeTypes} from '../../nodes/node';
import {msgs} from '../../screen/messages';
import {listBenefits} from './benefits';
import {type Benefit, type Cart, findNextStep} from './next-step';
import {NextStepLine} from './next-step-line';
import {getSubmitBarState, SubmitBarType} from './selectors';
import {SubmitButtonWrapper} from './submit-button-wrapper';
import {submit, useCartValue} from './use-submit-state';

export type SubmitBarWrapperProps = {
  readonly cartInstanceId: string;
  readonly clusterId: string;
  readonly storeId: number;
  readonly isTabFocused: boolean;
  readonly testID?: string | undefined;
};

type Props = SubmitBarWrapperProps &
  Pick<Cart, 'isSoldOut' | 'unseenSoldOut'> & {
    readonly nodes: readonly CartNode[];
    /**
     * Whether the next bonus level, which loads late, may appear now. Otherwise it waits until the customer
     * leaves the cart and comes back.
     */
    readonly canGrow: boolean;
    readonly onSoldOutPress: () => void;
  };

const isMethodProblem = (node: CartNode): node is NodeOf<ENodeTypes.CAN_NOT_CHECKOUT_INFO_BANNER> =>
  node.type === ENodeTypes.CAN_NOT_CHECKOUT_INFO_BANNER;

/** Returns which kind of the available products the selected courier can't deliver. */
const findUndeliverableKind = (nodes: readonly CartNode[]) =>
  getPickupKind(
    nodes
      .filter(isItemNode)
      .filter(({data}) => data.productInStock && data.options.isCourierDelivery)
      .map(({data}) => data.product),
  );

const isBonusLevel = ({kind}: Benefit): boolean => kind === 'bonuses';

const useNextStep = ({storeId, nodes, canGrow, isSoldOut, unseenSoldOut}: Props) => {
  const isBonusLevelKnown = useComputed(() => listBenefits(nodes, stateProvider).some(isBonusLevel), [nodes]);
  const canShowBonuses = useCanShowWithoutShift(isBonusLevelKnown) || canGrow;
  return useComputed(
    () =>
      findNextStep({
        terms: publicDCSStorageSelectors.fromStateProvider(stateProvider).getDCSEntryReq({storeId}),
        deliveryMethodProblem: nodes.find(isMethodProblem)?.data.title,
        undeliverableKind: findUndeliverableKind(nodes),
        benefits: listBenefits(nodes, stateProvider).filter(
          benefit => canShowBonuses || !isBonusLevel(benefit),
        ),
        canJoinPlacedOrder: nodes.some(({type}) => type === ENodeTypes.ADDITIONAL_ORDER_BUTTON),
        isSoldOut,
        unseenSoldOut,
      }),
    [storeId, nodes, canShowBonuses, isSoldOut, unseenSoldOut],
  );
};

/** Floats over the end of a store's list, with the button to the checkout and a message above it. */
export const SubmitBarWrapper = memo((props: Props) => {
  const {cartInstanceId, clusterId, storeId, isTabFocused, testID, isSoldOut, onSoldOutPress} = props;
  const {styles} = useStyles(stylesheet);
  const onSubmit = useCallback(() => submit(cartInstanceId), [cartInstanceId]);
  const [buttonHeight, setButtonHeight] = useState(0);
  const [wholeHeight, setWholeHeight] = useState(0);
  const step = useNextStep(props);
  const height = step ? Math.max(wholeHeight, buttonHeight) : buttonHeight;
  useReserveBottomSpace(isTabFocused ? height : 0);
  useEffect(() => {
    if (height === 0) return;
    const margin = height + EPaddings.x8;
    cartScreen.dispatch(msgs.updateBottomNotificationMargin({clusterId, margin}), cartInstanceId);
  }, [height, clusterId, cartInstanceId]);
  const {type} = useCartValue(cartInstanceId, getSubmitBarState(storeId));
  if (type !== SubmitBarType.Delivery) return null;
  return (
    <View style={styles.bar} onLayout={({nativeEvent: {layout}}) => setButtonHeight(layout.height)}>
      {isTabFocused ? (
        <>
          {step && buttonHeight > 0 ? (
            <NextStepLine
              step={step}
              buttonHeight={buttonHeight}
              onSoldOutPress={onSoldOutPress}
              onHeightChange={setWholeHeight}
            />
          ) : null}
          <SubmitButtonWrapper
            cartInstanceId={cartInstanceId}
            isSoldOut={isSoldOut}
            onSubmit={onSubmit}
            testID={testID}
          />
        </>
      ) : null}
    </View>
  );
});

const stylesheet = createStyleSheet(() => ({
  bar: {position: 'absolute', bottom: 0, left: 0, right: 0, pointerEvents: 'box-none'},
}));
