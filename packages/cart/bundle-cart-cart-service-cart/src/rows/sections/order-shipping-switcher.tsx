import {lateComponent} from '@lmco/core-runtime/views';
import {constants, createStyleSheet, EPaddings, useStyles} from '@lmco/dsgn-sstm';
import {memo} from 'react';
import {View} from 'react-native';
import type {ENodeTypes} from '../../nodes/node';
import type {RowProps} from '../row';

// Loaded only if the current order keeps the cart. Carts of the cart service have their own switcher.
const ShippingTypeSwitcherWidget = lateComponent(
  async () => (await import('@lmco/fmodule-shipping-type-switcher/views')).ShippingTypeSwitcherWidget,
);

/** The switch between delivery and pickup of the current order. */
export const OrderShippingSwitcher = memo(
  ({node: {data}, testID}: RowProps<ENodeTypes.SHIPPING_SWITCHER>) => {
    const {styles} = useStyles(stylesheet);
    return (
      <View style={[styles.box, data.options]}>
        <ShippingTypeSwitcherWidget
          source="cart"
          currentShipmentStoreId={Number(data.currentClusterStoreId)}
          initialWidth={constants.windowWidth - EPaddings.x16}
          prefixTestID={testID}
        />
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({paddings}) => ({box: {paddingHorizontal: paddings.x8}}));
