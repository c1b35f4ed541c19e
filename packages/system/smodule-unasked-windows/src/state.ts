import type {TurnRequest} from './messages';

export interface State {
  readonly waiting: readonly (TurnRequest & {readonly until: number})[];
  /** Who has had the turn since the app came to the front. */
  readonly turn: TurnRequest | null;
  /** The window has opened: its turn can't go to another one. */
  readonly isTurnUsed: boolean;
  /** Keys of the pages on which the customer has pressed or scrolled since the app came to the front. */
  readonly touched: readonly string[];
}
