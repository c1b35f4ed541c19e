import type {CurrentOrder} from '@lmco/smodule-current-order';
import type {UnfinishedPayment} from '../unfinished/stored';
import type {Reason} from './refusals';
import type {OrderCompleteAnswer} from './server';

/** Where the order is on its way from the press to its own page. Only `idle` takes another press. */
export type PlacingStep =
  | 'idle'
  /** What was chosen is still being written to the order. */
  | 'saving'
  | 'validating'
  | 'placing'
  /** The customer pays in the app, or at the bank. */
  | 'paying'
  | 'completing'
  /** The service is asked whether there is an order. */
  | 'checking'
  | 'placed'
  | 'left';

/** The question to the service whether there is an order. */
export type Check = {
  readonly order: CurrentOrder;
  /** A press waits for the answer. */
  readonly isPressed?: boolean | undefined;
  /** It was placed before anything was asked for here. */
  readonly isPlacedBefore?: boolean | undefined;
};

/** What a payment has come to, and what the customer hears unless there is an order. It is looked at once more before. */
export type PaymentOutcome = {readonly isPaid: boolean; readonly reason: Reason};

export type PlacingState = {
  readonly step: PlacingStep;
  /** How often the completion was asked for again. */
  readonly retries: number;
  /** How often the choices were waited for. */
  readonly checks: number;
  /** Whose money it was to be by the press: the company's id, or null for the customer's own. */
  readonly shownPayer?: number | null | undefined;
  /** Roubles: what the customer agreed to by the press. */
  readonly shownTotal?: number | undefined;
  /** Where it was to go by the same press. */
  readonly shownAddress?: string | undefined;
  /** What was to come. */
  readonly shownGoods?: string | undefined;
  /** The window in which it was to come. */
  readonly shownHour?: unknown;
  /** A card that was just added: the order waits until it is chosen. */
  readonly awaitedToolId?: string | undefined;
  /** What the device knows to have been paid, or not yet: the bank's page may outlive the attempt. */
  readonly remembered?: UnfinishedPayment | undefined;
  /** What the last press has been told: the next one takes it away, and so does whoever leaves the page. */
  readonly notice?: string | undefined;
  /** Roubles: the new total that the customer has been told of, with everything that it is made of. */
  readonly toldTotal?: number | undefined;
  readonly outcome?: PaymentOutcome | undefined;
  /** An order that may have been placed: the next press asks first. */
  readonly doubtful?: CurrentOrder | undefined;
  readonly checked?: Check | undefined;
  /** The order as it stood here when the customer came back to the app. */
  readonly leftAs?: CurrentOrder | undefined;
  /** The order whose completion was asked for: the current one may be another by the time of an answer. */
  readonly completed?: CurrentOrder | undefined;
  /** Milliseconds: when it was asked for first. */
  readonly completedSince?: number | undefined;
  readonly placed?: {readonly order: CurrentOrder; readonly answer?: OrderCompleteAnswer | undefined};
};

export const initCompleteEndState = () => ({retries: 0});

export const initialPlacing: PlacingState = {step: 'idle', checks: 0, ...initCompleteEndState()};
