import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import type {ENodeTypes} from '../../nodes/node';
import type {RowProps} from '../row';

/** Opens the store or the restaurant, to add more products. */
export const GoToRetailer = memo(({node, controls, testID}: RowProps<ENodeTypes.GO_TO_RETAILER>) => {
  const {title, iconName, isPickup = false} = node.data;
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.box}>
      <ButtonDefault
        size="l"
        buttonStyle="secondary"
        title={{text: title, style: 'semibold'}}
        icon={iconName && {name: iconName, position: 'left'}}
        onPress={() => controls.goToRetailer({isPickup})}
        prefixTestID={combineTestID(testID, 'GoToRetailer')}
      />
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  box: {
    flex: 1,
    paddingHorizontal: paddings.x8,
    paddingVertical: paddings.x6,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
