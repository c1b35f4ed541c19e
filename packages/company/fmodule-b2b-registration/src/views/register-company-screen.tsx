import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {
  BottomBar,
  ButtonDefault,
  ButtonText,
  Header,
  Input,
  KeyboardAvoider,
  LabeledValue,
  LockWhileSaving,
} from '@lmco/dsgn-sstm/views';
import {useResultAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {buildUIAddress} from '@lmco/utils-b2b';
import {useEffect} from 'react';
import {ScrollView, View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import {getCompanyRegistrationStateProps} from '../selectors';
import type {LegalEntity} from '../server';
import {t} from '../texts';

export {t} from '../texts';

type Props = BoundProps<ReturnType<typeof getCompanyRegistrationStateProps>, Msg>;

const FoundCompany = ({company: {name, address}}: {readonly company: LegalEntity}) => {
  const {styles} = useStyles(stylesheet);
  const shownAddress = buildUIAddress(address);
  useResultAnnounce([name, shownAddress].filter(Boolean).join('\n'));
  return (
    <View style={styles.company} testID="B2BFoundCompany">
      <LabeledValue icon={IconNames.paymentBusiness24} label={t('register.company')} value={name ?? ''} />
      <LabeledValue icon={IconNames.deliveryPin24} label={t('register.address')} value={shownAddress} />
    </View>
  );
};

/** The form for the INN. The rest of the company's data comes from the server. */
export const RegisterCompany = ({state, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {form, isSending, isLookingUp} = state;
  const {inn, innError, company} = form;
  useEffect(() => dispatch(msgs.addCompanyStarting()), [dispatch]);
  const note = isLookingUp ? t('register.searching') : t('register.hint');
  const add = () => dispatch(msgs.tapRegisterCompany());
  return (
    <KeyboardAvoider style={styles.screen}>
      <Header
        title={t('register.title')}
        useTopInset
        onClose={() => dispatch(msgs.closeRegistration())}
        leaveLabel={t('accessibility.close')}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <LockWhileSaving isSaving={isSending && !isLookingUp}>
          <Input
            size="l"
            label={t('register.inn')}
            value={inn}
            helper={innError ? t(`problems.${innError}`) : company ? undefined : note}
            error={innError !== null}
            keyboardType="number-pad"
            autoComplete="off"
            autoFocus
            onChangeText={text => dispatch(msgs.enterInn(text))}
            onSubmitEditing={add}
            prefixTestID="B2BInn"
          />
        </LockWhileSaving>
        {innError === 'notLoaded' ? (
          <View style={styles.retry}>
            <ButtonText
              title={t('register.retry')}
              enableLeftPadding={false}
              onPress={() => dispatch(msgs.tryAgain())}
            />
          </View>
        ) : null}
        {company ? <FoundCompany company={company} /> : null}
      </ScrollView>
      <BottomBar>
        <View style={styles.button}>
          <ButtonDefault
            size="xl"
            title={t('register.add')}
            isLoading={isSending}
            onPress={add}
            prefixTestID="B2BRegister"
          />
        </View>
      </BottomBar>
    </KeyboardAvoider>
  );
};

export const RegisterCompanyScreen = connect(
  moduleDefinition,
  RegisterCompany,
  getCompanyRegistrationStateProps,
);

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  screen: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
  content: {flexGrow: 1, gap: paddings.x4, padding: paddings.x8},
  retry: {alignSelf: 'flex-start'},
  company: {
    gap: paddings.x4,
    marginTop: paddings.x4,
    padding: paddings.x8,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  button: {flex: 1},
}));
