import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {InfoParams} from '../../ids';
import type {InstallmentModel} from '../../state';
import {t} from '../../texts';

const facts = [
  {icon: IconNames.paymentBank24, key: 'bnplInfoList.banksCards'},
  {icon: IconNames.generalEvent24, key: 'bnplInfoList.variants'},
  {icon: IconNames.paymentCash24, key: 'bnplInfoList.payEarly'},
  {icon: IconNames.paymentCoins24, key: 'bnplInfoList.limit'},
] as const;

type Props = Pick<InstallmentModel, 'minPrice' | 'maxPrice'> & Pick<InfoParams, 'missing'>;

/** What the customer should know before the first payment. */
export const BNPLAdditionalInfo = ({minPrice: min, maxPrice: max, missing: left = 0}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.facts}>
      {facts.map(({icon, key}) => {
        const title =
          left > 0 && key === 'bnplInfoList.limit'
            ? `${t('cartBlock.titleNotEnough', {min, max})}, ${t('cartBlock.descriptionNotEnough', {left})}`
            : t(key, {min, max});
        return (
          <View key={key} style={styles.fact} accessible accessibilityRole="text" aria-label={title}>
            <Icon name={icon} />
            <Typography.BodyM style={styles.text}>{title}</Typography.BodyM>
          </View>
        );
      })}
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  facts: {gap: paddings.x8},
  fact: {...components.rowAI, gap: paddings.x6},
  text: {flex: 1},
}));
