import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BannerNotification} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {ENodeTypes} from '../../nodes/node';
import type {RowProps} from '../row';

/** Explains why these products can't be ordered with the selected delivery method. */
export const CanNotCheckoutInfoBanner = memo(
  ({node}: Pick<RowProps<ENodeTypes.CAN_NOT_CHECKOUT_INFO_BANNER>, 'node'>) => {
    const {styles} = useStyles(stylesheet);
    const {title, description} = node.data;
    return (
      <View style={styles.box}>
        <BannerNotification
          type="error"
          title={{text: title, size: 's'}}
          description={{text: description, size: 's'}}
        />
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({paddings}) => ({
  box: {marginHorizontal: paddings.x8, marginTop: paddings.x8},
}));
