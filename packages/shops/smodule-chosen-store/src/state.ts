import type {StateSource, Subscriber} from '@lmco/core-runtime';
import {chosenStore} from './ids';
import type {AskedChoice, Commit, LinkedStore} from './messages';
import type {ChosenStore} from './records';

/** A running choice, from the press until its store is the chosen one or can't be. */
export type Choice = {
  readonly selection: AskedChoice;
  /** What has come of all that must be known before the order moves. Absent where nothing is asked for. */
  readonly known?: {readonly isCart?: boolean; readonly store?: ChosenStore} | undefined;
  /** The order went to another address on the way: what was chosen before belongs to the old one. */
  readonly hasMoved: boolean;
  /** The order is there, and only the store's record is missing. */
  readonly commit?: Commit | undefined;
};

export type PublicState = {
  /** As the service numbers them; absent while no store is chosen. */
  readonly chosenStoreId?: number | undefined;
  readonly chosenStore?: ChosenStore | undefined;
  /** Every store that was ever chosen, by that number. */
  readonly lastChosenStores: Readonly<Record<string, ChosenStore | undefined>>;
  /** Neighbours ask `isStoreSelectionProcessing`. */
  readonly choice?: Choice | undefined;
  /** The retailer of a link, while its store is looked for or another one is being chosen. */
  readonly link?: LinkedStore | undefined;
  /** The last link's retailer has no store that serves the place: asking again won't bring one. */
  readonly isLinkUnserved?: boolean;
};

export type Subscribers = {
  readonly store: readonly Subscriber[];
  readonly storeId: readonly Subscriber[];
  readonly lastStores: readonly Subscriber[];
};

export type State = PublicState & {
  /** Pressed while the order was on its way to another store: its turn comes after that. */
  readonly newer?: AskedChoice | undefined;
  /** A store that becomes the chosen one without a choice: the order stays as it is. */
  readonly commit?: Commit | undefined;
  /** When the chosen store's terms were asked for. */
  readonly knownAt: number;
  /** The place to which the chosen store belongs. */
  readonly place: string | null;
  readonly subscribers: Subscribers;
};

export const initialState: State = {
  lastChosenStores: {},
  knownAt: 0,
  place: null,
  subscribers: {store: [], storeId: [], lastStores: []},
};

type Chosen = Partial<PublicState> | undefined;

export const selectChosenStore = (state: Chosen): ChosenStore | undefined => state?.chosenStore;
export const selectChosenStoreId = (state: Chosen): number | undefined => state?.chosenStoreId;
export const selectLastChosenStoreById = (
  state: Chosen,
  storeId: number | string | null | undefined,
): ChosenStore | undefined =>
  storeId === null || storeId === undefined ? undefined : state?.lastChosenStores?.[storeId];
export const isStoreSelectionProcessing = (state: Chosen): boolean => state?.choice !== undefined;

/** A store is about to be the chosen one: it is still looked for, or the order is moving to it. */
export const isStoreAwaited = (from: StateSource): boolean => {
  const state = chosenStore.read(from);
  return isStoreSelectionProcessing(state) || state?.link !== undefined;
};
