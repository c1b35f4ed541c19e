import type {Invoker} from '@lmco/core-runtime';

/**
 * Whether the checkout has opened. If not, the customer knows the reason, or is asked for something first.
 */
export type ProceedResult = {
  readonly isCheckoutOpened: boolean;
  /** Whether the store has fewer of the products by now. The cart then says which ones. */
  readonly hasTooFewGoods?: boolean | undefined;
  /** The products that the customer saw, but that the order lacks. */
  readonly missing?: readonly string[] | undefined;
};
export type ProceedInvoker = Invoker<ProceedResult>;

/** Where the customer comes from. */
export type Stage = 'CART' | 'AUTH' | 'PHONE_CONFIRMATION';

type Settings = {readonly isCartServiceEnabled: boolean};

export type FlowData = Settings & {
  // Running requests. The checkout continues when all of them have ended.
  readonly isOrderSyncing: boolean;
  readonly isUserInfoSyncing: boolean;
  readonly isDeliveryTermsSyncing: boolean;
  readonly currentStage: Stage;
  /** The access token at the moment when the customer was sent to sign in, or to confirm the phone. */
  readonly authToken: string | null;
  /**
   * Whether the checkout screen has opened at once with the press. It shows what the cart knows until its
   * order exists.
   */
  readonly isPageAwaiting?: boolean | undefined;
  /** Whether that screen is still about to open. On a busy phone, the order may exist before. */
  readonly isCheckoutOpening?: boolean | undefined;
  /** The background task that keeps the requests running when the customer leaves the app. */
  readonly taskId: string | null;
  readonly shipmentIds: readonly string[];
  readonly clusterIds: readonly string[];
  /** SKUs of the products that the customer saw in the cart. */
  readonly goods?: readonly string[] | undefined;
  /** Receives one response, as soon as the customer can press again. */
  readonly invoker?: ProceedInvoker | undefined;
  /** Whether the customer comes back from signing in or confirming the phone, without another press. */
  readonly isBack?: boolean | undefined;
  /** Stores whose delivery conditions were requested once more. */
  readonly retriedStoreIds?: readonly number[] | undefined;
  /** Whether everything is in order, and only the payment methods are missing. */
  readonly isAwaitingPaymentTools?: boolean | undefined;
  /**
   * Ends the checkout as soon as no request is running, because a late response must not affect the next one.
   */
  readonly failure?: 'error' | 'too-few-goods' | 'signed-out' | 'left' | undefined;
};

/** Whether the order exists, but the screen that waits for it hasn't taken it yet. */
type WithOrderMade = {readonly isOrderMade?: boolean | undefined};

export type Idle = {readonly type: 'Idle'; readonly data: Settings & WithOrderMade};
export type Processing = {readonly type: 'Processing'; readonly data: FlowData};
export type WaitForRedirect = {readonly type: 'WaitForRedirect'; readonly data: FlowData};
export type State = Idle | Processing | WaitForRedirect;

/** The part of the state that other modules may read, without the access token. */
export type PublicState = {
  readonly type: State['type'];
  readonly data: Settings & WithOrderMade & Partial<Omit<FlowData, 'authToken'>>;
};

export const toPublicState = ({type, data}: State): PublicState => {
  const {authToken: _, ...shown}: Settings & Partial<FlowData> = data;
  return {type, data: shown};
};

export const makeIdle = ({data: {isCartServiceEnabled}}: State): Idle => ({
  type: 'Idle',
  data: {isCartServiceEnabled},
});
