import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Label, RadioButtonLabeled} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {Field} from '../form';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {t} from '../texts';

type Props = {
  readonly field: Field;
  readonly isDisabled?: boolean;
  readonly dispatch: (message: Msg) => void;
};

const genders = [
  {value: 'male', label: {text: t('male')}},
  {value: 'female', label: {text: t('female')}},
] as const;

export const EditProfileGender = memo<Props>(({field, isDisabled, dispatch}) => {
  const {styles, theme} = useStyles(stylesheet);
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
            isChecked={field.value === value}
            isDisabled={isDisabled}
            onValueChange={isChosen => {
              if (isChosen) dispatch(msgs.fieldChanged({name: 'gender', value}));
            }}
            prefixTestID={value}
          />
        ))}
      </View>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  block: {marginTop: paddings.x10},
  row: {...components.row, flexWrap: 'wrap', gap: paddings.x12, marginTop: paddings.x4},
}));
