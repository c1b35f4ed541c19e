import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {tWays} from '../card-texts';
import type {PaymentNote} from '../notes';
import {t} from '../texts';

const describeCode = (phone: string): string =>
  phone
    ? tWays('b2b.confirmationByCode.hasContactPhone.toPhone') +
      phone.replace(/[ -]/g, character => (character === ' ' ? '\u00a0' : '\u2011')) +
      tWays('b2b.confirmationByCode.hasContactPhone.smsInfo')
    : tWays('b2b.confirmationByCode.enterPhone') + tWays('b2b.confirmationByCode.smsInfo');

const write = (note: PaymentNote, contactPhone: string): string => {
  if (note === 'onlyAtTill') return t('pharmacy.paymentNotification');
  return note === 'invoiceTerms' ? t('paymentTerms') : describeCode(contactPhone);
};

type Props = {
  readonly notes: readonly PaymentNote[];
  /** Formatted. Empty until the number is complete. */
  readonly contactPhone: string;
};

/** Shown below the payment tools. */
export const PaymentNotes = memo(({notes, contactPhone}: Props) => {
  const {styles} = useStyles(stylesheet);
  if (notes.length === 0) return null;
  return (
    <View style={styles.notes} testID="PaymentNotes">
      {notes.map(note => (
        <Typography.BodyS key={note} style={styles.note}>
          {write(note, contactPhone)}
        </Typography.BodyS>
      ))}
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  notes: {gap: paddings.x4},
  note: {color: colors.text.textTertiary},
}));
