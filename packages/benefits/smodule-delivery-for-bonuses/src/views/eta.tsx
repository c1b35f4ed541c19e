import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Typography} from '@lmco/dsgn-sstm/views';
import type {ReactNode} from 'react';
import {View} from 'react-native';
import {getCurrentPrice, getPriceLabel} from '../prices';
import {t} from '../texts';
import {BonusPriceText, useDeliveryForBonuses} from './bonus-price';

const Card = ({children}: {readonly children?: ReactNode}) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.card} testID="DeliveryForBonuses">
      <View style={styles.title}>
        <Icon name={IconNames.paymentVekto16} size={16} color={theme.colors.text.textAccentVekto} />
        <Typography.BodyMBold style={styles.text}>{t('deliveryForBonuses')}</Typography.BodyMBold>
      </View>
      {children}
      <Typography.BodyS style={styles.hint}>{t('chargeBonusesOnCheckout')}</Typography.BodyS>
    </View>
  );
};

/**
 * Says that bonuses can pay for a delivery, and what is left to pay. The extra charge for weight can only be
 * paid with money.
 */
export const EtaDeliveryForVaraZizir = ({instanceId}: {readonly instanceId: string}) => {
  const {styles} = useStyles(stylesheet);
  const state = useDeliveryForBonuses(instanceId);
  const price = state && getCurrentPrice(state);
  const overweight = state?.data.overweightPrice ?? 0;
  return (
    <Card>
      {price && (price.share === 'part' || price.bonuses) ? (
        <Typography.BodyM style={styles.text} accessibilityLabel={getPriceLabel(price)}>
          <BonusPriceText price={price} size="normal" />
        </Typography.BodyM>
      ) : null}
      {overweight > 0 ? (
        <Typography.BodyM style={styles.text}>
          {t('overweightExtraCharge') + t('formatPrice', {price: overweight})}
        </Typography.BodyM>
      ) : null}
    </Card>
  );
};

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface, text}}) => ({
  card: {
    gap: paddings.x2,
    padding: paddings.x6,
    borderRadius: roundings.x8,
    backgroundColor: surface.surfaceSolidSecondary,
  },
  title: {...components.rowAI, gap: paddings.x2},
  text: {flexShrink: 1, color: text.textPrimary},
  hint: {color: text.textSecondary},
}));
