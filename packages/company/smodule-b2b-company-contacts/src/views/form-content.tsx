import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, Chip, Input, LockWhileSaving, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {ContactsForm, FieldName} from '../form';
import {CONTACT_TYPES} from '../server';
import {t} from '../texts';

type Props = {
  readonly form: ContactsForm;
  readonly buttonText: string;
  readonly isLoading: boolean;
  readonly onChange: (field: FieldName, value: string) => void;
  /** Called when a field loses the focus. */
  readonly onValidate: (field: FieldName) => void;
  readonly onSubmit: () => void;
};

const HELPER_TEXTS = {
  fullName: t('createContacts.helpers.fullName'),
  // An empty line in the place of the error, so that the button doesn't move when one appears.
  phone: '\u00a0',
  email: t('createContacts.helpers.email'),
};

export const FormContent = (props: Props) => {
  const {form, buttonText, isLoading, onChange, onValidate, onSubmit} = props;
  const {styles} = useStyles(stylesheet);
  const {values, errors} = form;
  const fieldProps = (field: keyof typeof HELPER_TEXTS) => ({
    size: 'l' as const,
    label: t(`createContacts.${field}`),
    value: values[field],
    helper: errors[field] ?? HELPER_TEXTS[field],
    error: errors[field] !== undefined,
    onChangeText: (text: string) => onChange(field, text),
    // An empty field isn't marked as wrong when it only loses the focus.
    onBlur: () => (values[field] === '' ? undefined : onValidate(field)),
    prefixTestID: `Contacts-${field}`,
  });
  return (
    <View style={styles.fields}>
      <LockWhileSaving isSaving={isLoading}>
        <View style={styles.types} role="radiogroup" aria-label={t('createContacts.type')}>
          <Typography.BodyS style={styles.label}>{t('createContacts.type')}</Typography.BodyS>
          <View style={styles.chips}>
            {CONTACT_TYPES.map(type => (
              <Chip
                key={type}
                label={t(`createContacts.types.${type}`)}
                isActive={values.type === type}
                accessibilityRole="radio"
                onPress={() => onChange('type', type)}
                prefixTestID={`Contacts-${type}`}
              />
            ))}
          </View>
          {errors.type ? (
            <Typography.BodyS style={styles.error} role="alert">
              {errors.type}
            </Typography.BodyS>
          ) : null}
        </View>
        <Input {...fieldProps('fullName')} autoComplete="name" />
        <Input {...fieldProps('phone')} autoComplete="tel" keyboardType="phone-pad" />
        <Input
          {...fieldProps('email')}
          autoComplete="email"
          autoCapitalize="none"
          autoCorrect={false}
          keyboardType="email-address"
          onSubmitEditing={onSubmit}
        />
      </LockWhileSaving>
      <ButtonDefault
        size="xl"
        title={buttonText}
        isLoading={isLoading}
        onPress={onSubmit}
        prefixTestID="ContactsSubmit"
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  fields: {gap: paddings.x8},
  types: {gap: paddings.x4},
  chips: {...components.row, flexWrap: 'wrap', gap: paddings.x4},
  label: {color: colors.text.textSecondary},
  error: {color: colors.text.textNegative},
}));
