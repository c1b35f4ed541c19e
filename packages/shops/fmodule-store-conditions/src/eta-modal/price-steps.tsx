import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import type {PricingDetails, StoreConditionsState} from '@lmco/smodule-delivery-terms';
import {formatRoublesWithKopecks} from '@lmco/utils-formatters';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {DeliveryTermsProgress} from '../views/delivery-terms-progress';

type Ladder = Extract<PricingDetails, {readonly strategy: 'ladder'}>;

/** Returns all steps of the delivery price, if it decreases as the order grows. */
export const selectSteps = (state: StoreConditionsState) => {
  if (state.type !== 'loaded' || state.conditions.pricingDetails.strategy !== 'ladder') return undefined;
  const {pricingDetails, minCartAmount} = state.conditions;
  return pricingDetails.steps.length > 1 ? {ladder: pricingDetails, minCartAmount} : undefined;
};

type Props = {readonly ladder: Ladder; readonly minCartAmount: number};

export const PriceSteps = memo(({ladder, minCartAmount}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.steps}>
      {ladder.steps.map(({moneyFrom, deliveryOnlyPrice, step}) => {
        const Text = step === 'current' ? Typography.BodyMBold : Typography.BodyM;
        return (
          <View key={moneyFrom} style={styles.step} accessible>
            <Text>
              {t('stepFrom', {price: formatRoublesWithKopecks(Math.max(moneyFrom, minCartAmount))})}
            </Text>
            <Text>{deliveryOnlyPrice === 0 ? t('free') : formatRoublesWithKopecks(deliveryOnlyPrice)}</Text>
          </View>
        );
      })}
      <DeliveryTermsProgress segments={ladder.segments} progress={ladder.progress} />
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  steps: {gap: paddings.x4},
  step: {...components.rowSB, gap: paddings.x6},
}));
