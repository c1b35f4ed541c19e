import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {AdsProductsShelf} from '@lmco/fmodule-ads/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import type {ENodeTypes} from '../../nodes/node';
import type {RowProps} from '../row';

export const CartAdsShelf = memo(({node, controls, testID}: RowProps<ENodeTypes.ADS_SHELF>) => {
  const {styles} = useStyles(stylesheet);
  const ownTestID = combineTestID(testID, 'AdsShelf');
  return (
    <View style={styles.ground} testID={ownTestID}>
      <AdsProductsShelf
        state={node.data}
        dispatch={controls.adsShelfDispatch}
        showSkeleton
        testID={ownTestID}
      />
    </View>
  );
});

const stylesheet = createStyleSheet(({colors}) => ({
  ground: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
}));
