import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {BottomSheet, ButtonDefault, ButtonRound, Typography} from '@lmco/dsgn-sstm/views';
import {memo, useEffect, useState} from 'react';
import {View} from 'react-native';
import {MAX_COMBOS} from '../../batch/constants';
import type {Msg} from '../../list/messages';
import {msgs} from '../../list/messages';
import {t} from '../../list/texts';

type AmountProps = {
  readonly amount: number;
  readonly min?: number;
  readonly max?: number;
  readonly onChange: (amount: number) => void;
};

/** A number between a minus and a plus button. */
export const AmountStepper = ({amount, min = 1, max = MAX_COMBOS, onChange}: AmountProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.amount}>
      <ButtonRound
        size="m"
        style="secondary"
        icon={IconNames.lineMinus16}
        isDisabled={amount <= min}
        onPress={() => onChange(amount - 1)}
        accessibilityLabel={t('accessibility.less')}
        prefixTestID="ComboAmountLess"
      />
      <Typography.H5Bold aria-live="polite" style={styles.number}>
        {amount}
      </Typography.H5Bold>
      <ButtonRound
        size="m"
        style="secondary"
        icon={IconNames.linePlus16}
        isDisabled={amount >= max}
        onPress={() => onChange(amount + 1)}
        accessibilityLabel={t('accessibility.more')}
        prefixTestID="ComboAmountMore"
      />
    </View>
  );
};

type SheetProps = {
  readonly isOpen: boolean;
  readonly amount: number;
  readonly dispatch: (message: Msg) => void;
};

/** Bottom sheet with the number of combos. The list changes when its button is pressed. */
export const AmountOfComboSheet = memo(({isOpen, amount: applied, dispatch}: SheetProps) => {
  const {styles} = useStyles(stylesheet);
  const [amount, setAmount] = useState(applied);
  useEffect(() => {
    if (isOpen) setAmount(applied);
  }, [isOpen, applied]);
  return (
    <BottomSheet
      title={t('amountOfComboSheet.title')}
      isVisible={isOpen}
      hasCloseButton
      onClosePress={() => dispatch(msgs.amountOfComboSheetClose())}
      onCloseCallback={() => dispatch(msgs.amountOfComboSheetClose())}
      testID="AmountOfComboSheet"
    >
      <View style={styles.sheet}>
        <View style={styles.row}>
          <Typography.BodyL>{t('fastFilters.amountOfCombo.title', {count: amount})}</Typography.BodyL>
          <AmountStepper amount={amount} onChange={setAmount} />
        </View>
        <View style={styles.buttons}>
          {applied > 1 || amount > 1 ? (
            <View style={styles.button}>
              <ButtonDefault
                size="xl"
                buttonStyle="secondary"
                title={t('amountOfComboSheet.reset')}
                onPress={() => dispatch(msgs.amountOfComboChange(1))}
                prefixTestID="AmountOfComboReset"
              />
            </View>
          ) : null}
          <View style={styles.button}>
            <ButtonDefault
              size="xl"
              title={t('amountOfComboSheet.apply')}
              onPress={() => dispatch(msgs.amountOfComboChange(amount))}
              prefixTestID="AmountOfComboApply"
            />
          </View>
        </View>
      </View>
    </BottomSheet>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  amount: {...components.rowAI, gap: paddings.x2},
  number: {minWidth: 32, textAlign: 'center'},
  sheet: {gap: paddings.x12, paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
  row: components.rowAISB,
  buttons: {...components.row, gap: paddings.x4},
  button: {flex: 1},
}));
