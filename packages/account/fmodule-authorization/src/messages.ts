import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {EOptionIds} from './constants';
import type {OpenedSession, RequestedCode} from './server';
import type {AuthorizationParams, PostAuthorizationInvoker, ProviderFields, SentCodeFields} from './state';

/** Passed through the request for a code and returned with its response. */
export type CodeRequest = {readonly phone: string; readonly enciphered: string; readonly sentAt: number};

export const msgs = m.messages({
  refreshedStateAfterChangedScreenParams: m.payload<AuthorizationParams | undefined>(),
  /** Another feature has requested the sign-in meanwhile, so that one receives the result. */
  invokerChanged: m.payload<PostAuthorizationInvoker>(),
  /** Starts the sign-in with the bank's id. */
  savingIdLogin: m.payload('void'),
  appleIdLogin: m.payload('void'),
  /** Another sign-in provider reports its state. */
  providerChanged: m.payload<ProviderFields>(),
  /** The next session has no confirmed phone yet, so the sign-in continues until there is one. */
  phoneAwaited: m.payload('void'),
  goBack: m.payload('void'),
  close: m.payload('void'),

  // Sent by the phone screens.
  choosePhone: m.payload('void'),
  chooseBusiness: m.payload('void'),
  selectOption: m.payload<EOptionIds>(),
  changePhone: m.payload<string>(),
  /** The customer pasted something that isn't a Russian phone number. */
  pastedPhoneRejected: m.payload('void'),
  submitPhone: m.payload('void'),
  phoneScreenClosed: m.payload('void'),
  acceptPromoTerms: m.payload<boolean>(),
  acceptPartnersAgreement: m.payload<boolean>(),
  showPromoTerms: m.payload('void'),
  openPrivacyTerms: m.payload('void'),

  // Sent by the code screens.
  changeSmsCode: m.payload<string>(),
  checkSmsCodeAgain: m.payload('void'),
  resendSmsCode: m.payload('void'),
  smsScreenBackButtonPressed: m.payload('void'),
  onSmsScreenChangePhone: m.payload('void'),
  onBackPressFromPhoneSmsConfirmationScreen: m.payload('void'),
  onSmsPhoneConfirmationPressedToChangePhone: m.payload('void'),

  // Responses from the server, and messages from other modules.
  ENCRYPT_PHONE_SUCCESS: m.payload<string>(),
  encipherFailed: m.payload('void'),
  appHashReceived: m.payload<string | null>(),
  codeRequested: m.payload<HttpAnswer<RequestedCode, CodeRequest>>(),
  sentCodeRecalled: m.payload<SentCodeFields>(),
  smsReceived: m.payload<string>(),
  codeChecked: m.payload<HttpAnswer<OpenedSession>>(),
  AUTH_TOKEN_UPDATE: m.payload<boolean>(),
  sessionStored: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const ENCRYPT_PHONE_SUCCESS = msgs.ENCRYPT_PHONE_SUCCESS.type;
export const AUTH_TOKEN_UPDATE = msgs.AUTH_TOKEN_UPDATE.type;

export const makeRefreshedStateAfterChangedScreenParams = msgs.refreshedStateAfterChangedScreenParams;
export const makeSavingIdLogin = msgs.savingIdLogin;
export const smsScreenBackButtonPressed = msgs.smsScreenBackButtonPressed();
export const onSmsScreenChangePhoneMsg = msgs.onSmsScreenChangePhone();
export const onBackPressFromPhoneSmsConfirmationScreen = msgs.onBackPressFromPhoneSmsConfirmationScreen();
export const onSmsPhoneConfirmationPressedToChangePhone = msgs.onSmsPhoneConfirmationPressedToChangePhone();
