import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, ModalContainer, Typography} from '@lmco/dsgn-sstm/views';
import {findBenefitPreset, RegistrationBenefit} from '@lmco/utils-b2b/views';
import {useEffect} from 'react';
import {ScrollView, View} from 'react-native';
import {REGISTER_COMPANY_SCREENS} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import {getOnboardingStateProps} from '../selectors';
import {t} from '../texts';

export {t} from '../texts';

type Props = BoundProps<ReturnType<typeof getOnboardingStateProps>, Msg>;

const testID = REGISTER_COMPANY_SCREENS.ONBOARDING;

/** Shows the benefits of buying for a company, before the registration form. */
export const Onboarding = ({state: {benefits}, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  useEffect(() => dispatch(msgs.onboardingShown()), [dispatch]);
  const close = () => dispatch(msgs.closeOnboarding());
  return (
    <ModalContainer
      onOverlayPress={close}
      isRoundedTopAndroid
      prefixTestID={testID}
      modalHeader={{
        type: 'BottomSheetHeader',
        title: t('onboarding.title'),
        hasCloseButton: true,
        onClosePress: close,
        closeButtonAccessibilityLabel: t('accessibility.close'),
      }}
    >
      <ScrollView style={styles.list} contentContainerStyle={styles.content}>
        <Typography.BodyM style={styles.text}>{t('onboarding.text')}</Typography.BodyM>
        {benefits.map(({type, text}) => {
          const preset = findBenefitPreset(type);
          return preset ? <RegistrationBenefit key={type} {...preset} text={text} testID={testID} /> : null;
        })}
        <View style={styles.button}>
          <ButtonDefault
            size="xl"
            title={t('onboarding.add')}
            onPress={() => dispatch(msgs.tapTryAddCompany())}
            prefixTestID="B2BTryAddCompany"
          />
        </View>
      </ScrollView>
    </ModalContainer>
  );
};

export const OnboardingScreen = connect(moduleDefinition, Onboarding, getOnboardingStateProps);

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  list: {flexGrow: 0},
  content: {
    gap: paddings.x6,
    paddingHorizontal: paddings.x8,
    paddingBottom: paddings.x8,
  },
  text: {color: colors.text.textSecondary},
  button: {marginTop: paddings.x4},
}));
