import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {noop} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, ModalContainer, Typography} from '@lmco/dsgn-sstm/views';
import {findBenefitPreset, RegistrationBenefit} from '@lmco/utils-b2b/views';
import {ScrollView, View} from 'react-native';
import {B2B_ONBOARDING_SCREENS} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {Texts} from '../state';
import {getOnboardingProps} from '../state';
import {t} from '../texts';

export {t} from '../texts';

const testID = B2B_ONBOARDING_SCREENS.MAIN;

const Benefit = ({caption, text, iconKey}: Texts[number]) => {
  const {styles} = useStyles(stylesheet);
  const picture = findBenefitPreset(iconKey);
  return picture ? (
    <RegistrationBenefit {...picture} text={`${caption}. ${text}`} />
  ) : (
    <View>
      <Typography.BodyMBold>{caption}</Typography.BodyMBold>
      <Typography.BodyM style={styles.text}>{text}</Typography.BodyM>
    </View>
  );
};

type Props = BoundProps<ReturnType<typeof getOnboardingProps>, Msg>;

/** Opens by itself, so every button and a press outside close it. */
const B2bOnboarding = ({state: {texts}, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const close = () => dispatch(msgs.tapGoBack());
  return (
    <ModalContainer
      onOverlayPress={close}
      isRoundedTopAndroid
      prefixTestID={testID}
      modalHeader={{
        type: 'BottomSheetHeader',
        title: t('title'),
        hasCloseButton: true,
        onClosePress: close,
        closeButtonAccessibilityLabel: t('accessibility.close'),
      }}
    >
      <ScrollView style={styles.list} contentContainerStyle={styles.content}>
        <Typography.BodyM style={styles.text}>{t('description')}</Typography.BodyM>
        {texts.map(line => (
          <Benefit key={line.caption} {...line} />
        ))}
        <View style={styles.buttons}>
          <ButtonDefault
            size="xl"
            title={t('forCompany')}
            onPress={() => dispatch(msgs.addCompanyPressed())}
            prefixTestID="ForCompany"
          />
          <ButtonDefault
            size="xl"
            buttonStyle="secondary"
            title={t('forMyself')}
            onPress={() => dispatch(msgs.forMyselfPressed())}
            prefixTestID="ForMyself"
          />
        </View>
      </ScrollView>
    </ModalContainer>
  );
};

const Connected = connect(moduleDefinition, B2bOnboarding, getOnboardingProps);

/** The module keeps running after the bottom sheet has closed. */
export const B2bOnboardingNewModal = () => <Connected addOnDisposeCallback={noop} />;

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  list: {flexGrow: 0},
  content: {gap: paddings.x6, paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
  text: {color: colors.text.textSecondary},
  buttons: {gap: paddings.x4, marginTop: paddings.x4},
}));
