export {useTimoutTimer} from '@lmco/utils-views/views';
export {PartnersAgreementCheckbox, PrivacyTerms, PromoTermsCheckbox} from './src/views/agreements';
export {AuthScreenContainer} from './src/views/auth-screen-container';
export {customersOnly} from './src/views/customers-only';
export {AuthPhoneNumberInput, SubmitButton} from './src/views/phone-form';
export {
  AuthProvidersBlock,
  DividerComponent,
  LoginWithButton,
  OlvaOnlyProvidersBlock,
  SavingAuthProvidersBlock,
  VektoIcon,
} from './src/views/providers';
export {ResendCodeButton, SmsConfirmationContainer} from './src/views/sms-confirmation';
