import {constants, createStyleSheet, EPaddings, useStyles} from '@lmco/dsgn-sstm';
import {Tabs} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import type {ENodeTypes} from '../../nodes/node';
import type {RowProps} from '../row';

/** The switch between delivery and pickup. */
export const CartShippingSwitcher = memo(
  ({node: {data}, controls, testID}: RowProps<ENodeTypes.CART_SHIPPING_SWITCHER>) => {
    const {styles} = useStyles(stylesheet);
    return (
      <View style={[styles.box, data.options]}>
        <Tabs
          items={data.tabsItems}
          selectedIndex={data.selectedIndex}
          onChange={controls.selectShippingMethod}
          initialWidth={constants.windowWidth - EPaddings.x16}
          borderRadius="round"
          prefixTestID={combineTestID(testID, 'SwitcherTabs')}
        />
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({paddings}) => ({box: {paddingHorizontal: paddings.x8}}));
