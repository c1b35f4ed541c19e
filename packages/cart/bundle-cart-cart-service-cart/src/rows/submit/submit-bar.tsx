import {createStyleSheet, EPaddings, useStyles} from '@lmco/dsgn-sstm';
import {useTakeBottomRoom} from '@lmco/dsgn-sstm/views';
import {memo, type ReactNode, useCallback, useState} from 'react';
import {type LayoutChangeEvent, View} from 'react-native';
import {cartScreen} from '../../ids';
import {msgs} from '../../screen/messages';
import {t} from '../texts';
import {RefusalHint, StoreRefusalHint} from './refusal-hint';
import {getSubmitBarState, SubmitBarType} from './selectors';
import {SubmitButtonWrapper, useCartValue} from './submit-button-wrapper';

export type SubmitBarWrapperProps = {
  readonly cartInstanceId: string;
  readonly clusterId: string;
  readonly storeId: number;
  readonly isTabFocused: boolean;
  readonly testID?: string | undefined;
  /** Shown above the button where nothing keeps the customer from pressing it. */
  readonly hint?: ReactNode;
  /** Nothing of what lies in the cart is left. */
  readonly isSoldOut?: boolean;
};

/** Floats over the end of a store's list and holds the next step. */
export const SubmitBarWrapper = memo((props: SubmitBarWrapperProps) => {
  const {cartInstanceId, clusterId, storeId, isTabFocused, testID, hint, isSoldOut = false} = props;
  const {styles} = useStyles(stylesheet);
  const submit = useCallback(
    () => cartScreen.dispatch(msgs.beforeBeforePlaceShipment(), cartInstanceId),
    [cartInstanceId],
  );
  const [height, setHeight] = useState(0);
  useTakeBottomRoom(isTabFocused ? height : 0);
  const {type} = useCartValue(cartInstanceId, getSubmitBarState(storeId));
  if (type !== SubmitBarType.Delivery) return null;
  const report = ({nativeEvent: {layout}}: LayoutChangeEvent) => {
    setHeight(layout.height);
    const margin = layout.height + EPaddings.x8;
    cartScreen.dispatch(msgs.updateBottomNotificationMargin({clusterId, margin}), cartInstanceId);
  };
  return (
    <View style={styles.bar} onLayout={report}>
      {isTabFocused ? (
        <>
          <View style={styles.hint}>
            {isSoldOut ? (
              <RefusalHint text={t('noProductsInStock')} />
            ) : (
              <StoreRefusalHint storeId={storeId} otherwise={hint} />
            )}
          </View>
          <SubmitButtonWrapper
            cartInstanceId={cartInstanceId}
            isSoldOut={isSoldOut}
            onSubmit={submit}
            testID={testID}
          />
        </>
      ) : null}
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  bar: {position: 'absolute', bottom: 0, left: 0, right: 0, pointerEvents: 'box-none'},
  hint: {paddingHorizontal: paddings.x8, pointerEvents: 'box-none'},
}));
