import {e} from '@lmco/core-runtime';
import {debounce} from '@lmco/core-utils';
import {EFFECTS} from './ids';

const FAILURE_REMEMBERED_MS = 60_000;

let hasFailed = false;

const clearFailureLater = debounce(() => {
  hasFailed = false;
}, FAILURE_REMEMBERED_MS);

/** Remembers for a minute whether any kind of sign-in has failed. */
export const loginErrorAnalyticsHelpers = {
  getLoginErrorState: (): boolean => hasFailed,
  setLoginError: (): void => {
    hasFailed = true;
    clearFailureLater();
  },
  setLoginSuccess: (): void => {
    hasFailed = false;
    clearFailureLater.cancel();
  },
};

/** The way the customer signed in. */
export const ELoginType = {
  phone: 'phone',
  olva: 'olva',
  apple: 'apple',
  social: 'social',
  unknown: 'unknown',
} as const;

type EventData = Readonly<Record<string, unknown>>;

export type LoginEvent = EventData & {
  readonly type?: (typeof ELoginType)[keyof typeof ELoginType];
  readonly b2b?: boolean;
  readonly registration?: boolean;
  readonly promoTermsAccepted?: boolean;
  readonly dataShareAccepted?: boolean;
};

export const effects = e.effects(
  {trackLogin: e.payload<LoginEvent>(), trackLoginFailed: e.payload<EventData>()},
  EFFECTS,
);

export const analyticsEffects = {trackLogin: effects.trackLogin, trackLoginFailed: effects.trackLoginFailed};

export const loginEventsCreator = (track: (name: string, data: EventData) => void) => ({
  login: (data: EventData) => track('Login', data),
  loginFailed: (data: EventData) => track('Login Failed', data),
});

/** Returns the parameters of analytics events for a known customer. */
export const getUserInfoAnalyticParams = ({
  attachedServices,
  completedOrdersCount,
  completedRteOrdersCount,
}: {
  readonly attachedServices?: readonly string[];
  readonly completedOrdersCount: number;
  readonly completedRteOrdersCount: number;
}) => ({
  isOlvaidUser: attachedServices?.includes('olvabank') ?? false,
  repeatedFlg: completedOrdersCount + completedRteOrdersCount > 0,
});
