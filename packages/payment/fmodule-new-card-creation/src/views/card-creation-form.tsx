import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Input, MaskedInput} from '@lmco/dsgn-sstm/views';
import type {FieldTriple} from '@lmco/smodule-form/views';
import {createFormField} from '@lmco/smodule-form/views';
import {memo} from 'react';
import type {TextInputProps} from 'react-native';
import {View} from 'react-native';
import type {CardForm} from '../card';
import {shortenYear, TYPED_DATE} from '../card';
import {t} from '../texts';

type FieldOptions = Pick<TextInputProps, 'autoComplete' | 'secureTextEntry' | 'onSubmitEditing'> & {
  readonly label: string;
  readonly mask: string;
  readonly accepted?: RegExp;
  /** Converts the text of the field to the value of the form. */
  readonly read: (text: string) => string;
};

const makeInputRenderer =
  ({read, ...look}: FieldOptions) =>
  ([value, handlers, {isValid, errorMsg}]: FieldTriple<string>) => (
    <Input
      {...look}
      size="l"
      value={value ?? ''}
      error={!isValid}
      helper={errorMsg ?? undefined}
      TextInputComponent={MaskedInput}
      keyboardType="number-pad"
      autoCorrect={false}
      ref={element => {
        handlers.ref.current = element;
      }}
      onChangeText={text => handlers.changeValue(read(text))}
      onBlur={handlers.handleBlur}
      onSubmitEditing={look.onSubmitEditing ?? handlers.onSubmitEditing}
    />
  );

const onlyDigits = (text: string): string => text.replace(/\D/g, '');

const number = makeInputRenderer({
  label: t('placeholders.cardNumber'),
  mask: '[0000] [0000] [0000] [0000]',
  autoComplete: 'cc-number',
  read: onlyDigits,
});
const expiryDate = makeInputRenderer({
  label: t('placeholders.expiryDate'),
  mask: '[00]/[0099]',
  accepted: TYPED_DATE,
  autoComplete: 'cc-exp',
  read: shortenYear,
});

type Props = {readonly formId: string; readonly onSubmit: () => void};

export const CardCreationForm = memo(({formId, onSubmit}: Props) => {
  const {styles} = useStyles(stylesheet);
  const Field = createFormField(formId);
  const cvc = makeInputRenderer({
    label: t('placeholders.cvcCode'),
    mask: '[000]',
    autoComplete: 'cc-csc',
    secureTextEntry: true,
    read: onlyDigits,
    onSubmitEditing: onSubmit,
  });
  const name = (field: keyof CardForm): string => field;
  return (
    <View style={styles.form}>
      <Field fieldName={name('cardNumber')}>{number}</Field>
      <View style={styles.row}>
        <Field fieldName={name('expiryDate')} style={styles.half}>
          {expiryDate}
        </Field>
        <Field fieldName={name('cvc')} style={styles.half}>
          {cvc}
        </Field>
      </View>
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  form: {gap: paddings.x8},
  row: {flexDirection: 'row', gap: paddings.x8},
  half: {flex: 1},
}));
