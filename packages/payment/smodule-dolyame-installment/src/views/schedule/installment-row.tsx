import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Typography} from '@lmco/dsgn-sstm/views';
import type {PropsWithChildren} from 'react';
import {memo} from 'react';
import {View} from 'react-native';
import {t, writeAmount} from '../../texts';
import {BNPL_COLOR, BNPL_TEXT_COLOR} from './sizes';

/** The amount that is paid today. */
export const InstallmentRow = memo(
  ({amount, children}: PropsWithChildren<{readonly amount: number | string}>) => {
    const {styles} = useStyles(stylesheet);
    return (
      <View style={styles.row}>
        <Icon name={IconNames.paymentPaymentInParts32} size={32} color={BNPL_COLOR} />
        <Typography.BodyM style={styles.label}>{t('checkout.title')}</Typography.BodyM>
        {amount === '' ? null : (
          <Typography.BodyMBold style={styles.amount}>{writeAmount(amount)}</Typography.BodyMBold>
        )}
        {children}
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: components.rowAI,
  label: {paddingLeft: paddings.x10},
  amount: {paddingLeft: paddings.x2, color: BNPL_TEXT_COLOR},
}));
