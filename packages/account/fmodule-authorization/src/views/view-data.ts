import {IS_IOS} from '@lmco/core-device';
import type {State} from '../state';
import {selectIsB2BSelected, selectIsLoading} from '../state';
import {t} from '../texts';

const getOlvaText = () => (IS_IOS ? t('buttons.authByOlvaIos') : t('buttons.authByOlvaAndroid'));

/** Data for both screens on which a sign-in starts. */
const selectForm = (state: State) => ({
  phone: state.phoneState.phone,
  isPhoneValid: state.phoneState.isValidPhone,
  phoneError: state.phoneState.refusalText ?? t('errors.invalidPhone'),
  isLoading: selectIsLoading(state),
  isOlvabankAuthEnabled: !state.isOlvaLoyaltyDisabled,
  isOlvaAuthOnlyEnabled: state.isOlvaAuthOnlyEnabled,
  isPhoneAuthOnlyEnabled: state.isPhoneAuthOnlyEnabled,
  isShowSwitcher: state.isShowSwitcher,
  isB2bSelected: selectIsB2BSelected(state),
  isPhoneConfirmation: state.isPhoneConfirmation,
  isPromoTermsAccepted: state.isPromoTermsAccepted,
  isPartnersAgreementAccepted: state.isPartnersAgreementAccepted,
  shouldFocusInputOnNavigation: state.shouldFocusInputOnNavigation,
  continueButtonText: state.isOlvaAuthOnlyEnabled
    ? t('buttons.authByOlvaIos')
    : t('buttons.confirmPhoneNumber'),
  textPart1PrivacyTerms: t('labels.warningPart1New'),
  textPart2PrivacyTerms: t('labels.warningPart2New'),
  promoTermsPart1Text: t('labels.promoTermsPart1'),
  promoTermsPart2Text: t('labels.promoTermsPart2'),
});

export type FormData = ReturnType<typeof selectForm>;

const benefits = () => ({
  title: t('labels.inputPhoneInsteadOfWelcome'),
  body: t('labels.inputPhoneBenefits'),
});

/**
 * Data for the first sign-in screen. It shows the available ways to sign in, or the phone form if there is no
 * other way.
 */
export const selectAuthorizationScreen = (state: State) => {
  const isForBenefits = state.isPhoneAuthOnlyEnabled && state.isFromBenefitsShelf;
  return {
    ...selectForm(state),
    title: t('labels.loginToProfile'),
    titleFirstString: isForBenefits ? benefits().title : t('labels.titleFirstString'),
    titleSecondString: t('labels.titleSecondStringWithOlvaId'),
    description: isForBenefits ? benefits().body : t('labels.profileDescription'),
    image: state.image,
    olvabankText: getOlvaText(),
    appleText: t('buttons.authByAppleId'),
    authByPhoneText: t('buttons.authByPhone'),
    authForB2BText: t('buttons.authForB2B'),
    appleIdInstModule: state.appleIdInstModule,
  };
};

const getPhoneHeading = ({isOlvaAuthOnlyEnabled, isFromBenefitsShelf}: State) => {
  // Links can open this screen even while signing in by phone is disabled.
  if (isOlvaAuthOnlyEnabled)
    return {title: t('labels.titleFirstString'), body: t('labels.profileDescription')};
  return isFromBenefitsShelf ? benefits() : {title: t('labels.welcome'), body: t('labels.inputPhone')};
};

/** Data for the screen with the phone form. */
export const selectAuthByPhoneScreen = (state: State) => ({
  ...selectForm(state),
  ...getPhoneHeading(state),
  image: state.image,
  olvabankText: t('buttons.loginOlvaId'),
  olvaIdMessage: t('info.olvaIdInfoOlvaCardOnly'),
  isOlvabankWithText: !IS_IOS,
});

/** Data for the same screen when a signed-in customer confirms a phone. */
export const selectPhoneConfirmationScreen = (state: State) => ({
  ...selectAuthByPhoneScreen(state),
  title: t('labels.confirmPhone'),
  body: t('labels.confirmPhoneReason'),
  continueButtonText: t('buttons.confirmPhoneNumber'),
  isOlvaAuthOnlyEnabled: false,
  isOlvabankAuthEnabled: false,
  isPhoneAuthOnlyEnabled: true,
  isShowSwitcher: false,
});

export const selectSmsScreen = ({
  codeLength,
  resendLimit,
  smsSendDate,
  maskedPhone,
  smsCode,
  isSmsCodeIncorrect,
  smsCodeError,
  isE2e,
  isCoordinatorStarted,
  ...state
}: State) => ({
  codeLength,
  resendLimit,
  smsSendDate,
  maskedPhone,
  smsCode,
  isSmsCodeIncorrect,
  smsCodeError,
  isE2e,
  /** Whether the customer is signed in and the screen is closing. */
  isCoordinatorStarted,
  hasSentCode: state.sentCode !== undefined,
  isLoading: selectIsLoading(state),
});
