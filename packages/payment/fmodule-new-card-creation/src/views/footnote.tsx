import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Typography} from '@lmco/dsgn-sstm/views';
import {PaymentCardIcon} from '@lmco/fmodule-payment-cards/views';
import {View} from 'react-native';
import {t} from '../texts';

export const CardFormFootnote = () => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <Icon name="profilePrivate24" color={theme.colors.text.textAccentVekto} />
      <Typography.BodyS style={styles.text}>{t('footnote')}</Typography.BodyS>
    </View>
  );
};

/** The logos of the payment systems and of the security standard. */
export const FootnoteImages = ({withPadding = false}: {readonly withPadding?: boolean}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={[styles.row, withPadding && styles.padded]} aria-hidden>
      <PaymentCardIcon type="VISA" style={styles.image} />
      <PaymentCardIcon type="MASTERCARD" style={styles.image} />
      <View style={styles.mark}>
        <Typography.BodyXsBold style={styles.text}>{t('pciDss')}</Typography.BodyXsBold>
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  row: {...components.rowAI, justifyContent: 'center', gap: paddings.x4},
  padded: {paddingVertical: paddings.x8},
  text: {color: colors.text.textSecondary},
  image: {width: 32, height: 24},
  mark: {
    justifyContent: 'center',
    height: 24,
    paddingHorizontal: paddings.x3,
    borderWidth: 1,
    borderColor: colors.surface.surfaceSolidTertiary,
    borderRadius: roundings.x2,
  },
}));
