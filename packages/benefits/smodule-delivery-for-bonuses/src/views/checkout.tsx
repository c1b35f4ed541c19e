import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {BannerNotification, Switch, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {getCurrentPrice} from '../prices';
import {canPayDelivery} from '../state';
import {t} from '../texts';
import {BonusPriceText, useDeliveryForBonuses} from './bonus-price';

/** What the switch at the end takes of the width. */
const CONTENT_OFFSET = 74;
const CONTENT_PADDING_BOTTOM = 18;

type CheckoutProps = {
  readonly instanceId: string;
  readonly isOn: boolean;
  readonly isDisabled?: boolean;
  readonly onChange: (isOn: boolean) => void;
};

/** Lets bonuses pay the delivery of an order. Who has none doesn't see it. */
export const CheckoutDeliveryForVaraZizir = ({instanceId, isOn, isDisabled, onChange}: CheckoutProps) => {
  const {styles} = useStyles(stylesheet);
  const state = useDeliveryForBonuses(instanceId);
  if (!state || !canPayDelivery(state)) return null;
  const {overweightPrice} = state.data;
  return (
    <View style={styles.block} testID="CheckoutDeliveryForBonuses">
      <Typography.BodyMBold style={styles.title}>{t('deliveryForBonuses')}</Typography.BodyMBold>
      <Typography.BodyS style={styles.text}>
        <BonusPriceText price={getCurrentPrice(state)} size="compact" />
      </Typography.BodyS>
      {overweightPrice > 0 ? (
        <Typography.BodyS style={styles.text}>
          {t('overweightExtraCharge') + t('formatPrice', {price: overweightPrice})}
        </Typography.BodyS>
      ) : null}
      <View style={styles.switch}>
        <Switch
          isChecked={isOn}
          isDisabled={isDisabled}
          onValueChange={onChange}
          accessibilityLabel={t('deliveryForBonuses')}
        />
      </View>
    </View>
  );
};

type BannerProps = {
  /** Of an order, as the store's record says it: "30%". */
  readonly maxSpendPercent: string | undefined;
};

/** What bonuses can pay in a store that takes them. */
export const DeliveryForVaraZizirWriteOffBanner = ({maxSpendPercent = ''}: BannerProps) => {
  const {theme} = useStyles(stylesheet);
  const maxPercent = Number.parseFloat(maxSpendPercent);
  return maxPercent > 0 ? (
    <BannerNotification
      icon={{name: IconNames.paymentVekto24, color: theme.colors.text.textAccentVekto}}
      description={t('deliveryForBonusesBannerText', {maxPercent})}
    />
  ) : null;
};

const stylesheet = createStyleSheet(({paddings, colors: {text}}) => ({
  block: {gap: paddings.x1, paddingRight: CONTENT_OFFSET, paddingBottom: CONTENT_PADDING_BOTTOM},
  title: {color: text.textPrimary},
  text: {color: text.textSecondary},
  switch: {position: 'absolute', right: 0, top: 0},
}));
