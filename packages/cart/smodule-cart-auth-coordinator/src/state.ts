import type {Invoker} from '@lmco/core-runtime';

/** Whether the checkout has opened. Where it hasn't, the customer knows why, or is asked for something first. */
export type ProceedResult = {
  readonly isCheckoutOpened: boolean;
  /** The store has fewer of the goods by now: the cart says of which. */
  readonly hasTooFewGoods?: boolean | undefined;
  /** What the order has come without, of the goods that the customer saw. */
  readonly missing?: readonly string[] | undefined;
};
export type ProceedInvoker = Invoker<ProceedResult>;

/** Where the customer came from. */
export type Stage = 'CART' | 'AUTH' | 'PHONE_CONFIRMATION';

type Settings = {readonly isCartServiceEnabled: boolean};

export type FlowData = Settings & {
  // What is under way. The flow goes on when all of it has ended.
  readonly isOrderSyncing: boolean;
  readonly isUserInfoSyncing: boolean;
  readonly isDeliveryTermsSyncing: boolean;
  readonly currentStage: Stage;
  /** The token at the moment when the customer was sent to sign in, or to confirm the phone. */
  readonly authToken: string | null;
  /** The checkout's page has come with the press, and shows what the cart knows until there is its order. */
  readonly isPageAwaiting?: boolean | undefined;
  /** It hasn't opened yet: on a busy phone the order may be there before. */
  readonly isPageComing?: boolean | undefined;
  /** Keeps the flow going when the customer leaves the app. */
  readonly taskId: string | null;
  readonly shipmentIds: readonly string[];
  readonly clusterIds: readonly string[];
  /** What the customer saw in the cart, by its skus. */
  readonly goods?: readonly string[] | undefined;
  /** Hears once, as soon as the customer can press again. */
  readonly invoker?: ProceedInvoker | undefined;
  /** The customer comes back from signing in or confirming, and hasn't pressed anew. */
  readonly isBack?: boolean | undefined;
  /** Stores whose terms were asked for once more. */
  readonly askedAgain?: readonly number[] | undefined;
  /** Everything is in order, and only the ways to pay are missing. */
  readonly isAwaitingPaymentTools?: boolean | undefined;
  /** Ends the flow as soon as nothing is under way: a late answer must not meet the next one. */
  readonly failure?: 'error' | 'too-few-goods' | 'signed-out' | 'left' | undefined;
};

/** The page that awaited its order hasn't taken it yet. */
type Made = {readonly isOrderMade?: boolean | undefined};

export type Idle = {readonly type: 'Idle'; readonly data: Settings & Made};
export type Processing = {readonly type: 'Processing'; readonly data: FlowData};
export type WaitForRedirect = {readonly type: 'WaitForRedirect'; readonly data: FlowData};
export type State = Idle | Processing | WaitForRedirect;

/** What others may read: not the token. */
export type PublicState = {
  readonly type: State['type'];
  readonly data: Settings & Made & Partial<Omit<FlowData, 'authToken'>>;
};

export const toPublicState = ({type, data}: State): PublicState => {
  const {authToken: _, ...shown}: Settings & Partial<FlowData> = data;
  return {type, data: shown};
};

export const makeIdle = ({data: {isCartServiceEnabled}}: State): Idle => ({
  type: 'Idle',
  data: {isCartServiceEnabled},
});
