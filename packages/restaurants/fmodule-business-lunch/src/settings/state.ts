import {MAX_COMBOS} from '../batch/constants';
import type {Combo} from '../shared/records';

export const MIN_COMBOS = 1;

type StateData = {
  readonly isCartServiceEnabled: boolean;
  readonly retailerName: string;
  readonly combos: readonly Combo[];
  /** Of the combo whose menu is open; -1 when none is. */
  readonly openedMenuIndex: number;
  /** By their places, the combos for which others are looked for, each with the id of its first dish. */
  readonly refreshingItems: Readonly<Record<number, string>>;
  /** As it was when the customer came: what they ask for anew begins with it. */
  readonly savedCombo: Combo | undefined;
  /** On their way into the cart: pressed again, they would go there twice. */
  readonly isOrdering: boolean;
};

export type State = {readonly type: 'Init'; readonly data: StateData};

export type PublicState = Pick<
  StateData,
  'retailerName' | 'combos' | 'openedMenuIndex' | 'refreshingItems'
> & {
  readonly totalPrice: number;
  readonly canAddCombo: boolean;
  readonly canDelete: boolean;
};

export const selectPublicState = ({data}: State): PublicState => {
  const {retailerName, combos, openedMenuIndex, refreshingItems} = data;
  return {
    totalPrice: combos.reduce((sum, {totalPrice, optionsPrice}) => sum + totalPrice + optionsPrice, 0),
    retailerName,
    combos,
    canAddCombo: combos.length < MAX_COMBOS,
    openedMenuIndex,
    canDelete: combos.length > MIN_COMBOS,
    refreshingItems,
  };
};

/** What is left of these records once the combo has gone: those behind it move up. */
export const dropPlace = (items: StateData['refreshingItems'], place: number): StateData['refreshingItems'] =>
  Object.fromEntries(
    Object.entries(items)
      .filter(([index]) => Number(index) !== place)
      .map(([index, id]) => [Number(index) > place ? Number(index) - 1 : index, id]),
  );
