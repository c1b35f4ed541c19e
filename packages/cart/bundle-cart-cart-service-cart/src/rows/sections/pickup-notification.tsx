import {createStyleSheet, EIllustrations, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {BannerNotification} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {ENodeTypes} from '../../nodes/node';
import {EPickupNotificationType} from '../../nodes/node';
import type {RowProps} from '../row';

const AGE = {source: EIllustrations.IllustrationMAge18, width: 36, height: 36};
const PRESCRIPTION = {name: IconNames.deliveryPrescription24};

/** Explains why a courier won't deliver products that are only for pickup. */
export const PickupNotification = memo(({node, testID}: RowProps<ENodeTypes.PICKUP_NOTIFICATION>) => {
  const {title, type} = node.data;
  const {styles} = useStyles(stylesheet);
  const mark = type === EPickupNotificationType.ALCO ? {illustration: AGE} : {icon: PRESCRIPTION};
  return (
    <View style={styles.box}>
      <BannerNotification
        {...mark}
        title={{text: title, size: 's'}}
        verticalAlign="center"
        prefixTestID={testID}
      />
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  box: {
    flex: 1,
    justifyContent: 'center',
    paddingHorizontal: paddings.x8,
    paddingBottom: paddings.x8,
  },
}));
