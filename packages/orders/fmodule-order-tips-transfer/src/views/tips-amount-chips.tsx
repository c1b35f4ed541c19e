import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Chip} from '@lmco/dsgn-sstm/views';
import type {TipsAmountOption, TipsSettings} from '@lmco/fmodule-order-tips';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly amount: number;
  readonly amountOptions: readonly TipsAmountOption[];
  readonly amountOptionsMode: TipsSettings['amountOptionsMode'];
  readonly isCustomAmountSelected: boolean;
  readonly onCustomAmountPressed: () => void;
  readonly onSelectAmountOption: (amount: number) => void;
};

export const TipsAmountChips = memo((props: Props) => {
  const {amount, amountOptions, amountOptionsMode, onSelectAmountOption} = props;
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.chips} role="group" aria-label={t('accessibility.amounts')}>
      {amountOptions.map(option => (
        <Chip
          key={option.amount}
          size="xl"
          type="secondaryFill"
          isActive={option.amount === amount}
          label={{text: t('priceWithCurrency', {price: option.amount}), style: 'semibold'}}
          description={
            amountOptionsMode === 'PERCENTAGE' && option.percent
              ? t('percentAmount', {percent: option.percent})
              : ''
          }
          onPress={() => onSelectAmountOption(option.amount)}
        />
      ))}
      <Chip
        size="xl"
        type="secondaryFill"
        isActive={props.isCustomAmountSelected}
        label={{text: t('customAmount'), style: 'semibold'}}
        onPress={props.onCustomAmountPressed}
      />
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: paddings.x4},
}));
