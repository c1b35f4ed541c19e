import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {
  BottomBar,
  ButtonDefault,
  Header,
  Input,
  KeyboardAvoider,
  LockWhileSaving,
  Typography,
} from '@lmco/dsgn-sstm/views';
import type {FieldTriple} from '@lmco/smodule-form/views';
import {createFormField} from '@lmco/smodule-form/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {parseKpp} from '@lmco/utils-b2b';
import type {PropsWithChildren} from 'react';
import {ScrollView, View} from 'react-native';
import type {FieldName} from '../form';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import {getCreateRequisitesProps} from '../state';
import {t} from '../texts';

export {t} from '../texts';

type FieldProps = {
  readonly formId: string;
  readonly name: FieldName;
  readonly kind: 'kpp' | 'legalEntity' | 'legalAddress';
};

const RequisitesInput = ({formId, name, kind}: FieldProps) => {
  const Field = createFormField(formId);
  const isKpp = kind === 'kpp';
  const render = ([value, handlers, {isValid, errorMsg}]: FieldTriple<string>) => (
    <Input
      size="l"
      label={t(kind)}
      value={value ?? ''}
      error={!isValid}
      helper={isKpp && errorMsg ? errorMsg : undefined}
      keyboardType={isKpp ? 'number-pad' : 'default'}
      multiline={kind === 'legalAddress'}
      autoComplete="off"
      autoCorrect={false}
      ref={element => {
        handlers.ref.current = element;
      }}
      onChangeText={text => handlers.changeValue(isKpp ? parseKpp(text) : text)}
      onBlur={handlers.handleBlur}
      onSubmitEditing={handlers.onSubmitEditing}
      submitBehavior={kind === 'legalAddress' ? undefined : 'submit'}
      prefixTestID={`B2BRequisites_${name}`}
    />
  );
  return <Field<string> fieldName={name}>{render}</Field>;
};

const FormSection = ({title, children}: PropsWithChildren<{readonly title: string}>) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.party}>
      <Typography.H5Bold accessibilityRole="header">{title}</Typography.H5Bold>
      {children}
    </View>
  );
};

type FormProps = {readonly formId: string};

export const IndividualForm = ({formId}: FormProps) => (
  <FormSection title={t('buyer')}>
    <RequisitesInput formId={formId} name="buyerName" kind="legalEntity" />
    <RequisitesInput formId={formId} name="buyerAddress" kind="legalAddress" />
  </FormSection>
);

export const OrganizationForm = ({formId}: FormProps) => (
  <>
    <FormSection title={t('buyer')}>
      <RequisitesInput formId={formId} name="buyerKpp" kind="kpp" />
      <RequisitesInput formId={formId} name="buyerName" kind="legalEntity" />
      <RequisitesInput formId={formId} name="buyerAddress" kind="legalAddress" />
    </FormSection>
    <FormSection title={t('consignee')}>
      <RequisitesInput formId={formId} name="consigneeKpp" kind="kpp" />
      <RequisitesInput formId={formId} name="consigneeName" kind="legalEntity" />
      <RequisitesInput formId={formId} name="consigneeAddress" kind="legalAddress" />
    </FormSection>
  </>
);

type Props = BoundScreenProps<ReturnType<typeof getCreateRequisitesProps>, Msg>;

/** The form for the buyer and the consignee, as the documents will name them. */
export const CreateRequisitesScreen = ({state, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {formId, isLoading, isIndividual} = state;
  const Form = isIndividual ? IndividualForm : OrganizationForm;
  return (
    <KeyboardAvoider style={styles.screen}>
      <Header
        title={t('newRequisites')}
        useTopInset
        onBack={() => dispatch(msgs.backPressed())}
        prefixTestID="B2BRequisites"
      />
      <ScrollView contentContainerStyle={styles.content}>
        <LockWhileSaving isSaving={isLoading}>{formId ? <Form formId={formId} /> : null}</LockWhileSaving>
      </ScrollView>
      <BottomBar>
        <View style={styles.button}>
          <ButtonDefault
            size="xl"
            title={t('add')}
            isLoading={isLoading}
            onPress={() => dispatch(msgs.addButtonPressed())}
            prefixTestID="B2BRequisites_add"
          />
        </View>
      </BottomBar>
    </KeyboardAvoider>
  );
};

export const CreateB2bRequisitesScreen = connectToRoute(
  moduleDefinition,
  CreateRequisitesScreen,
  getCreateRequisitesProps,
);

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  screen: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
  content: {flexGrow: 1, gap: paddings.x12, padding: paddings.x8},
  party: {gap: paddings.x6},
  button: {flex: 1},
}));
