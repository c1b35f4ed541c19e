import type {SelectableRepeatFlags} from '../ids';
import type {ProductRow, ReadyData} from './rows';

type CommonState = {
  readonly analyticsParams: SelectableRepeatFlags['analyticsParams'];
  /**
   * Key of the screen where the button was pressed. If the customer has left it before the response, they
   * want something else.
   */
  readonly pressedRouteKey: string | undefined;
  /** Keys of the rows that were already tracked. */
  readonly renderedKeys: readonly string[];
};

export type ListState = CommonState & {
  readonly type: 'READY' | 'ADDING_TO_CART' | 'ADD_TO_CART_SUCCESS';
  readonly data: ReadyData;
  /**
   * How many packs the cart had before the first attempt, by row. After a lost response, it is unknown
   * whether the products were added. The next attempt requests the same totals, so nothing is added twice.
   */
  readonly before?: Readonly<Record<string, number>>;
  /** For the older cart: the products that are sent after the next response. */
  readonly rest?: readonly ProductRow[];
  readonly hasRefusals?: boolean;
  /** Some of the selected products are only available for pickup. */
  readonly hasLeftOut?: boolean;
};

export type State = (CommonState & {readonly type: 'LOADING' | 'DISABLED' | 'ERROR'}) | ListState;
