import type {ComboItem} from '../shared/records';
import {selectItemOptionsPrice} from '../shared/selectors';

type Common = {
  readonly items: readonly ComboItem[];
  /** Of the dishes alone. */
  readonly totalPrice: number;
  readonly priceButtonText: string;
  readonly isCartServiceEnabled: boolean;
};

export type ReadyData = Common & {
  /** The ids of the items that need no choice here. */
  readonly optionsPreselected: readonly string[];
  /** The ids of the items for which the customer has chosen something themselves. */
  readonly chosenFor: readonly string[];
  /** So often the customer has tried to go on without a choice that must be made. */
  readonly choiceAsked: number;
  /** On its way into the cart: pressed again, it would go there twice. */
  readonly isOrdering: boolean;
};
export type ReadyState = {readonly type: 'Ready'; readonly data: ReadyData};

export type State = {readonly type: 'Init' | 'Error'; readonly data: Common} | ReadyState;

/** The dishes for which something is to be chosen. */
export const selectItems = (state: State): readonly ComboItem[] =>
  state.type === 'Ready'
    ? state.data.items.filter(({id, dish}) => dish.withOptions && !state.data.optionsPreselected.includes(id))
    : [];

export const selectTotalPrice = ({data: {items, totalPrice}}: State): number =>
  items.reduce((sum, item) => sum + selectItemOptionsPrice(item), totalPrice);

export type ViewState = {
  readonly isLoading: boolean;
  readonly hasError: boolean;
  readonly items: readonly ComboItem[];
  readonly totalPrice: number;
  readonly priceButtonText: string;
  readonly choiceAsked: number;
};

export const selectViewState = (state: State): ViewState => ({
  isLoading: state.type === 'Init',
  hasError: state.type === 'Error',
  items: selectItems(state),
  totalPrice: selectTotalPrice(state),
  priceButtonText: state.data.priceButtonText,
  choiceAsked: state.type === 'Ready' ? state.data.choiceAsked : 0,
});
