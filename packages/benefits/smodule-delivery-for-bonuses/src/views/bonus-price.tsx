import {stateProvider} from '@lmco/core-runtime';
import {useComputed} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon} from '@lmco/dsgn-sstm/views';
import type {BonusPriceProps, DetailsSize} from '@lmco/smodule-delivery-details/views';
import {View} from 'react-native';
import {deliveryForBonuses} from '../ids';
import type {BonusPrice} from '../prices';
import {getCurrentPrice, getDeliveryPriceRange} from '../prices';
import type {State} from '../state';
import {t} from '../texts';

/** `undefined` while the instance isn't running. */
export const useDeliveryForBonuses = (instanceId: string): State | undefined =>
  useComputed(() => deliveryForBonuses.read(stateProvider, instanceId), [instanceId]);

const ICON_SIZES = {normal: 16, compact: 14} as const;

type Props = {readonly price: BonusPrice | undefined; readonly size: DetailsSize};

/** A text like "Доставка 0 ₽ за 129" with the bonus icon, to use inside another text. */
export const BonusPriceText = ({price, size}: Props) => {
  const {styles, theme} = useStyles(stylesheet, {size});
  if (!price) return null;
  const {text, bonuses, share} = price;
  if (share === 'none') return t('delivery') + t('price', {price: text});
  const words = [
    // Next to a range, only the icon says that bonuses can pay. Words would wrap to a new line and move the
    // content under the customer's finger.
    t('delivery') + t(bonuses === undefined ? 'price' : 'priceFor', {price: text}),
    ...(bonuses === undefined ? [] : [t('singlePriceNoCurrency', {price: bonuses})]),
    '',
  ].join('\u00a0');
  return (
    <>
      {words}
      <View style={styles.mark}>
        <Icon
          name={IconNames.paymentVekto16}
          size={ICON_SIZES[size]}
          color={theme.colors.text.textAccentVekto}
          aria-label={t('bonuses')}
        />
      </View>
    </>
  );
};

export const BonusPriceInDetails = ({value: {type, instanceId}, size}: BonusPriceProps) => {
  const state = useDeliveryForBonuses(instanceId);
  const getPrice = type === 'deliveryForVaraZizirPriceRange' ? getDeliveryPriceRange : getCurrentPrice;
  return <BonusPriceText price={state && getPrice(state)} size={size} />;
};

const stylesheet = createStyleSheet(() => ({
  // The icon is taller than the text. This smaller box keeps it from increasing the line height, so the icon
  // extends slightly below the line.
  mark: {
    justifyContent: 'flex-end',
    transform: [{translateY: 3}],
    variants: {
      size: {normal: {height: ICON_SIZES.normal - 4}, compact: {height: ICON_SIZES.compact - 4}},
    },
  },
}));
