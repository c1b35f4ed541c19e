import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';

type Props = {
  /** Set if the order goes to a seat in a stadium, whose name says more than the address. */
  readonly stadiumName?: string | null | undefined;
  readonly address: string;
  /** The order can't be delivered to this address. */
  readonly isWrong?: boolean | undefined;
  readonly prefixTestID?: string | undefined;
};

export const CheckoutAddress = memo(({stadiumName, address, isWrong = false, prefixTestID}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <Typography.BodyLBold
        accessibilityRole="header"
        aria-level={2}
        // Two lines, because the house number is at the end.
        numberOfLines={2}
        style={[styles.address, isWrong && styles.wrong]}
        testID={combineTestID(prefixTestID, 'CheckoutAddress')}
      >
        {stadiumName || address}
      </Typography.BodyLBold>
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  row: {flexDirection: 'row', justifyContent: 'space-between'},
  address: {maxWidth: '90%', marginTop: 0, marginBottom: paddings.x8},
  wrong: {color: colors.text.textNegative},
}));
