/*
 * Draws the choice of gender as two radio buttons tied to one form field. The field's signal is
 * the only state: a press writes the value there, and the new value decides which button is
 * checked. With an empty value neither is.
 */
import type {Signal} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Label, RadioButtonLabeled} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {Field} from '../form';
import {t} from '../texts';

type Props = {readonly field: Signal<Field>; readonly isDisabled?: boolean};

/**
 * These values go into the form unchanged, and readForm accepts only these two as a gender.
 */
const genders = [
  {value: 'male', label: {text: t('male')}},
  {value: 'female', label: {text: t('female')}},
] as const;

export const EditProfileGender = ({field, isDisabled}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const {value: chosen} = useSignal(field).state;
  return (
    <View style={styles.block} role="radiogroup" aria-label={t('gender')}>
      <Label size="xs" color={theme.colors.text.textSecondary}>
        {t('gender')}
      </Label>
      <View style={styles.row}>
        {genders.map(({value, label}) => (
          <RadioButtonLabeled
            key={value}
            label={label}
            isChecked={chosen === value}
            isDisabled={isDisabled}
            onValueChange={isChosen => {
              // Only switching on is written. A button reporting that it was switched off must not
              // overwrite the other choice.
              if (isChosen) field.set({value});
            }}
            prefixTestID={value}
          />
        ))}
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  block: {marginTop: paddings.x10},
  row: {...components.row, flexWrap: 'wrap', gap: paddings.x12, marginTop: paddings.x4},
}));
