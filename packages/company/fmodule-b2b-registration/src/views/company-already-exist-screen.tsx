import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {
  BottomBar,
  ButtonDefault,
  Header,
  Illustration,
  Input,
  KeyboardAvoider,
  LockWhileSaving,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {ScrollView, View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import {getCompanyAlreadyExistStateProps} from '../selectors';
import {t} from '../texts';

export {t} from '../texts';

type Props = BoundProps<ReturnType<typeof getCompanyAlreadyExistStateProps>, Msg>;

/**
 * Somebody else has registered the company. The customer can join it with an access code or with documents.
 */
export const CompanyAlreadyExist = ({state: {accessForm}, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const join = () => dispatch(msgs.connectToCompanyWithCode());
  return (
    <KeyboardAvoider style={styles.screen}>
      <Header useTopInset onBack={() => dispatch(msgs.goBack())} leaveLabel={t('accessibility.back')} />
      {accessForm ? (
        <>
          <ScrollView contentContainerStyle={styles.content}>
            <Illustration source={EIllustrations.IllustrationZeroScreenCompany} width={120} height={120} />
            <Typography.H3Bold style={styles.centred}>{t('exists.title')}</Typography.H3Bold>
            <Typography.BodyMBold style={styles.centred}>{accessForm.company.name}</Typography.BodyMBold>
            <Typography.BodyM style={styles.text}>
              {accessForm.company.ownerName
                ? t('exists.owner', {name: accessForm.company.ownerName})
                : t('exists.text')}
            </Typography.BodyM>
            <LockWhileSaving isSaving={accessForm.isSending}>
              <Input
                size="l"
                label={t('exists.code')}
                value={accessForm.code}
                helper={accessForm.error ?? undefined}
                error={accessForm.error !== null}
                autoCapitalize="characters"
                autoComplete="off"
                autoCorrect={false}
                onChangeText={code => dispatch(msgs.enterCode(code))}
                onSubmitEditing={join}
                style={styles.field}
                prefixTestID="B2BAccessCode"
              />
            </LockWhileSaving>
          </ScrollView>
          <BottomBar>
            <View style={styles.buttons}>
              <ButtonDefault
                size="xl"
                title={t('exists.join')}
                isLoading={accessForm.isSending}
                onPress={join}
                prefixTestID="B2BJoin"
              />
              <ButtonDefault
                size="xl"
                buttonStyle="secondary"
                title={t('exists.noCode')}
                onPress={() => dispatch(msgs.openAccessByDocuments())}
                prefixTestID="B2BNoCode"
              />
            </View>
          </BottomBar>
        </>
      ) : null}
    </KeyboardAvoider>
  );
};

export const CompanyAlreadyExistScreen = connect(
  moduleDefinition,
  CompanyAlreadyExist,
  getCompanyAlreadyExistStateProps,
);

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  screen: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
  content: {flexGrow: 1, alignItems: 'center', gap: paddings.x4, padding: paddings.x8},
  centred: {textAlign: 'center'},
  text: {textAlign: 'center', color: colors.text.textSecondary},
  field: {alignSelf: 'stretch', marginTop: paddings.x8},
  buttons: {flex: 1, gap: paddings.x4},
}));
