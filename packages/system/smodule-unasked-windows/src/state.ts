import type {TurnRequest} from './messages';

export interface State {
  readonly waiting: readonly (TurnRequest & {readonly until: number})[];
  /** The pop-up that got the turn since the app came to the foreground. */
  readonly turn: TurnRequest | null;
  /** The pop-up has opened, so no other one can get its turn. */
  readonly isTurnUsed: boolean;
  /**
   * Keys of the screens on which the customer has pressed or scrolled since the app came to the foreground.
   */
  readonly touched: readonly string[];
}
