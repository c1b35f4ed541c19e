import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

/** An address in one line. */
export const PickupAddressInfo = ({address}: {readonly address: string}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <Typography.BodyMBold numberOfLines={1} style={styles.address}>
        {address}
      </Typography.BodyMBold>
      <View style={styles.gap} />
    </View>
  );
};

const stylesheet = createStyleSheet(() => ({
  row: {flexDirection: 'row'},
  address: {flexShrink: 1},
  gap: {width: 8},
}));
