import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';

type Props = {
  /** The order goes to a seat in a stadium: then its name says more than the address. */
  readonly stadiumName?: string | null | undefined;
  readonly address: string;
  /** Nobody brings the order there. */
  readonly isWrong?: boolean | undefined;
  readonly prefixTestID?: string | undefined;
};

/** Where the order goes. */
export const CheckoutAddress = memo(({stadiumName, address, isWrong = false, prefixTestID}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <Typography.BodyLBold
        accessibilityRole="header"
        aria-level={2}
        // The house stands at the end.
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
