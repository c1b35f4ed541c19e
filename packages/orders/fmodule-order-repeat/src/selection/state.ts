import type {SelectableRepeatFlags} from '../ids';
import type {ProductRow, ReadyData} from './rows';

type Common = {
  readonly analyticsParams: SelectableRepeatFlags['analyticsParams'];
  /** Of the page on which the button was pressed. Whoever has left it by the answer wants something else. */
  readonly pressedOn: string | undefined;
  /** Rows that were told of already. */
  readonly renderedKeys: readonly string[];
};

export type ListState = Common & {
  readonly type: 'READY' | 'ADDING_TO_CART' | 'ADD_TO_CART_SUCCESS';
  readonly data: ReadyData;
  /**
   * How many packs the cart had before the first try, by row. Nobody knows what has become of a try whose answer is
   * lost: the next one asks for the same amounts and so adds nothing twice.
   */
  readonly before?: Readonly<Record<string, number>>;
  /** For the older cart: what goes out after the answer that it waits for. */
  readonly rest?: readonly ProductRow[];
  readonly hasRefusals?: boolean;
  /** Some of what was chosen can only be collected. */
  readonly hasLeftOut?: boolean;
};

export type State = (Common & {readonly type: 'LOADING' | 'DISABLED' | 'ERROR'}) | ListState;
