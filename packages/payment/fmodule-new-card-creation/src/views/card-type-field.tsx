import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PaymentCardIcon} from '@lmco/fmodule-payment-cards/views';
import type {EPaymentCardType} from '@lmco/smodule-payments';
import {memo} from 'react';
import {View} from 'react-native';

const SYSTEMS_WITH_LOGO: readonly EPaymentCardType[] = ['MAESTRO', 'MASTERCARD', 'VISA', 'MIR', 'JCB'];

/** Shows the payment system of the entered card number. */
export const CardTypeField = memo(({cardType}: {readonly cardType: EPaymentCardType}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row} aria-hidden testID="CardTypeField">
      {SYSTEMS_WITH_LOGO.map(type => (
        <PaymentCardIcon key={type} type={type} style={[styles.icon, type !== cardType && styles.inactive]} />
      ))}
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  row: {flexDirection: 'row', gap: paddings.x4},
  icon: {width: 32, height: 24},
  inactive: {opacity: 0.28},
}));
