import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {ShipAddress} from '@lmco/core-utils';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {ClaimInfoAnswer} from '@lmco/utils-claims';
import type {claimMsgs} from './claim-messages';
import type {AddedCard, Listener} from './ids';
import type {CheckoutOption, CheckoutOptions, DaasAddress, PointTarget} from './records';
import type {
  PathAnswer,
  PathExtra,
  PaymentToolsAnswer,
  ServicesAnswer,
  ZoneAnswer,
  ZoneExtra,
} from './server';

export type ShowParams = {
  /** Id of the claim to repeat. */
  readonly claimId?: string | undefined;
  readonly checkoutOptions?: CheckoutOptions | undefined;
  readonly source?: {readonly daasMainPageLoaded: string} | undefined;
  readonly deeplinkUrl?: string | undefined;
};

/** `ShowParams` after the claim was loaded: its id is replaced by its points. */
export type ResolvedShowParams = Omit<ShowParams, 'claimId'> & {
  readonly addressFrom?: DaasAddress | undefined;
  readonly addressTo?: DaasAddress | undefined;
};

/** The place that the customer chose on the address map. */
export type PickedPlace = {readonly address: ShipAddress; readonly displayText: string};

type AvailabilityExtra = {readonly lat: number; readonly lon: number; readonly retries: number};

export const msgs = m.messages({
  addListener: m.payload<Listener>(),
  /** Without an address, the customer's last shipping address is checked. */
  checkAvailability: m.payload<ShipAddress | null | undefined>(),
  authChanged: m.payload<boolean>(),
  networkChanged: m.payload<InternetStatus>(),
  servicesReceived: m.payload<HttpAnswer<ServicesAnswer, AvailabilityExtra>>(),

  show: m.payload<ShowParams>(),
  claimReceived: m.payload<HttpAnswer<ClaimInfoAnswer, ResolvedShowParams>>(),
  closed: m.payload('void'),
  /** The session has ended, so the route must be deleted before the next customer signs in. */
  customerLeft: m.payload('void'),

  fromPicked: m.payload<PickedPlace>(),
  toPicked: m.payload<PickedPlace>(),
  RECEIVE_ZONE: m.payload<HttpAnswer<ZoneAnswer, ZoneExtra>>(),
  RECEIVE_PATH: m.payload<HttpAnswer<PathAnswer, PathExtra>>(),

  onboardingStateLoaded: m.payload<StoredText>(),
  showOnboarding: m.payload<{readonly popIndex: number; readonly deeplinkUrl?: string | undefined}>(),
  /** The payload is the number of screens to close. */
  hideOnboarding: m.payload<number>(),

  showCheckout: m.payload('void'),
  paymentToolsReceived: m.payload<HttpAnswer<PaymentToolsAnswer, {readonly retries: number}>>(),
  paymentToolPressed: m.payload<string>(),
  newCardAdded: m.payload<AddedCard>(),
  formItemChanged: m.payload<{
    readonly direction: PointTarget;
    readonly field: keyof CheckoutOption;
    readonly value: string;
  }>(),
});
export type Msg = MessageOf<typeof msgs> | MessageOf<typeof claimMsgs>;

export const makeShowDaasOnboardingMsg = msgs.showOnboarding;
export const makeDaasClosedMsg = msgs.closed;
export const makePaymentToolPressedMsg = msgs.paymentToolPressed;
export const makeChangeFormItemMsg = (direction: PointTarget, field: keyof CheckoutOption, value: string) =>
  msgs.formItemChanged({direction, field, value});
