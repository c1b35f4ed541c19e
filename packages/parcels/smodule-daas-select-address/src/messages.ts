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
  /** The parcel to repeat. */
  readonly claimId?: string | undefined;
  readonly checkoutOptions?: CheckoutOptions | undefined;
  readonly source?: {readonly daasMainPageLoaded: string} | undefined;
  readonly deeplinkUrl?: string | undefined;
};

/** What is shown in the end: the points may be those of an earlier parcel. */
export type ShownParams = Omit<ShowParams, 'claimId'> & {
  readonly addressFrom?: DaasAddress | undefined;
  readonly addressTo?: DaasAddress | undefined;
};

/** As the map of addresses gives it back. */
export type PickedPlace = {readonly address: ShipAddress; readonly displayText: string};

type Located = {readonly lat: number; readonly lon: number; readonly retries: number};

export const msgs = m.messages({
  addListener: m.payload<Listener>(),
  /** Without an address the customer's own is meant. */
  checkAvailability: m.payload<ShipAddress | null | undefined>(),
  authChanged: m.payload<boolean>(),
  networkChanged: m.payload<InternetStatus>(),
  servicesReceived: m.payload<HttpAnswer<ServicesAnswer, Located>>(),

  show: m.payload<ShowParams>(),
  claimReceived: m.payload<HttpAnswer<ClaimInfoAnswer, ShownParams>>(),
  closed: m.payload('void'),
  /** The session has ended: nothing of the route is for the next customer. */
  customerLeft: m.payload('void'),

  fromPicked: m.payload<PickedPlace>(),
  toPicked: m.payload<PickedPlace>(),
  RECEIVE_ZONE: m.payload<HttpAnswer<ZoneAnswer, ZoneExtra>>(),
  RECEIVE_PATH: m.payload<HttpAnswer<PathAnswer, PathExtra>>(),

  onboardingMarkRead: m.payload<StoredText>(),
  showOnboarding: m.payload<{readonly popIndex: number; readonly deeplinkUrl?: string | undefined}>(),
  /** With the number of screens to leave. */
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
