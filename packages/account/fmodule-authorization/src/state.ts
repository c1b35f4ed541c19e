import type {Env, Invoker} from '@lmco/core-runtime';
import type {ELoginSource, ELoginType} from '@lmco/smodule-analytics';
import {authImage, DEFAULT_CODE_LENGTH, DEFAULT_RESEND_TIMEOUT, EOptionIds} from './constants';

export type AnalyticsParams = {readonly source?: ELoginSource; readonly type?: ELoginType};

/** Hears that the customer is signed in, or has confirmed the phone, and gets its `extra` back. */
export type PostAuthorizationInvoker = Invoker<{readonly extra?: unknown}> & {readonly extra?: unknown};

/** What a feature says when it sends the customer here. */
export type AuthorizationParams = {
  readonly postAuthorizationInvoker?: PostAuthorizationInvoker;
  readonly analyticsParams?: AnalyticsParams;
  readonly initialB2bSelected?: boolean;
  readonly fromBenefitsShelf?: boolean;
  readonly screenTestID?: string;
  /** The number to begin with, in any form. */
  readonly phone?: string;
};

export type AuthorizationEnv = Env<AuthorizationParams | undefined>;

/** The number that the current code went to. */
type SentCode = {
  readonly phone: string;
  readonly enciphered: string;
  /** Before this moment the service refuses to send another one. */
  readonly resendAt: number;
};

export type State = {
  readonly phoneState: {
    readonly phone: string;
    readonly isValidPhone: boolean;
    /** Why the service doesn't take this very number. */
    readonly refusal?: string;
  };
  /** A signed-in customer comes here only to confirm a phone. */
  readonly isPhoneConfirmation: boolean;
  readonly analyticsParams: AnalyticsParams;
  readonly postAuthorizationInvoker?: PostAuthorizationInvoker;

  // Which ways to sign in there are.
  readonly isOlvaLoyaltyDisabled: boolean;
  readonly isOlvaAuthOnlyEnabled: boolean;
  readonly isOlvaOruEnabled: boolean;
  readonly isPhoneAuthOnlyEnabled: boolean;
  readonly appleIdInstModule?: string;
  readonly isE2e: boolean;

  readonly isShowSwitcher: boolean;
  readonly switcherState: {
    readonly selectedId: EOptionIds;
    readonly options: readonly {readonly id: EOptionIds; readonly text: 'options.myself' | 'options.b2b'}[];
  };
  readonly isPromoTermsAccepted: boolean;
  readonly isPartnersAgreementAccepted: boolean;
  readonly isFromBenefitsShelf: boolean;
  readonly image: typeof authImage;
  readonly shouldFocusInputOnNavigation: boolean;

  // What runs.
  readonly isFetchingPhoneToken: boolean;
  readonly appleLoading: boolean;
  readonly savingLoading: boolean;

  readonly sentCode?: SentCode;
  readonly codeLength: number;
  /** Seconds from `smsSendDate` until another code may be asked for. */
  readonly resendLimit: number;
  readonly smsSendDate: number;
  readonly maskedPhone: string;
  readonly smsCode: string;
  /** What the service was last asked about; the customer may have typed on since. */
  readonly checkedCode?: string;
  readonly isSmsCodeIncorrect: boolean;
  /** What the service says of it: a code may be wrong, or too old. */
  readonly smsCodeError?: string;
  /** Says that another code must wait. It goes once the customer goes on. */
  readonly waitNotice?: string | undefined;
  /** By which the phone knows that a message is for the app. */
  readonly appHash: string | null;

  readonly isCoordinatorStarted: boolean;
  readonly shouldNavigateToB2b: boolean;
};

/** All that belongs to a code which was sent. */
export type SentFields = Pick<
  State,
  'phoneState' | 'sentCode' | 'smsSendDate' | 'codeLength' | 'resendLimit' | 'maskedPhone'
>;

/** What the sign-ins over somebody else show here. */
export type ProviderFields = Partial<Pick<State, 'appleIdInstModule' | 'appleLoading' | 'savingLoading'>>;

const paramsOf = (flags: AuthorizationParams = {}) => ({
  ...(flags.phone && {phoneState: {phone: flags.phone.replace(/\D/g, '').slice(-10), isValidPhone: true}}),
  analyticsParams: flags.analyticsParams ?? {},
  postAuthorizationInvoker: flags.postAuthorizationInvoker,
  isFromBenefitsShelf: flags.fromBenefitsShelf ?? false,
  switcherState: {
    selectedId: flags.initialB2bSelected ? EOptionIds.B2B : EOptionIds.MYSELF,
    options: [
      {id: EOptionIds.MYSELF, text: 'options.myself'},
      {id: EOptionIds.B2B, text: 'options.b2b'},
    ],
  } as const,
});

export const makeInitialState = (
  env: Pick<AuthorizationEnv, 'flags' | 'isAuthorized' | 'isScreenReaderEnabled'>,
  options: Partial<State> = {},
): State => ({
  phoneState: {phone: '', isValidPhone: true},
  isPhoneConfirmation: env.isAuthorized,
  isOlvaLoyaltyDisabled: false,
  isOlvaAuthOnlyEnabled: false,
  isOlvaOruEnabled: false,
  isPhoneAuthOnlyEnabled: false,
  isE2e: false,
  isShowSwitcher: false,
  isPromoTermsAccepted: false,
  isPartnersAgreementAccepted: false,
  image: authImage,
  // It would skip what stands above the field.
  shouldFocusInputOnNavigation: !env.isScreenReaderEnabled,
  isFetchingPhoneToken: false,
  appleLoading: false,
  savingLoading: false,
  codeLength: DEFAULT_CODE_LENGTH,
  resendLimit: DEFAULT_RESEND_TIMEOUT,
  smsSendDate: 0,
  maskedPhone: '',
  smsCode: '',
  isSmsCodeIncorrect: false,
  appHash: null,
  isCoordinatorStarted: false,
  shouldNavigateToB2b: false,
  ...paramsOf(env.flags),
  ...options,
});

/** The customer came here once more, from another place: what was typed stays. */
export const withParams = (state: State, flags: AuthorizationParams | undefined): State => ({
  ...state,
  ...paramsOf(flags),
});

export const makeValidState = (state: State, isValidPhone: boolean): State => ({
  ...state,
  phoneState: {phone: state.phoneState.phone, isValidPhone},
});

export const selectIsB2BSelected = ({switcherState}: Pick<State, 'switcherState'>): boolean =>
  switcherState.selectedId === EOptionIds.B2B;

/** One loading look for all ways to sign in. */
export const selectIsLoading = (
  state: Pick<State, 'appleLoading' | 'savingLoading' | 'isFetchingPhoneToken'>,
): boolean => state.appleLoading || state.savingLoading || state.isFetchingPhoneToken;
