import type {Subscriber} from '@lmco/core-runtime';
import type {AskedChoice, Commit, LinkedStore} from './messages';
import type {ChosenStore} from './records';

export type PublicState = {
  /** As the service numbers them; absent while no store is chosen. */
  readonly chosenStoreId?: number | undefined;
  readonly chosenStore?: ChosenStore | undefined;
  /** Every store that was ever chosen, by that number. */
  readonly lastChosenStores: Readonly<Record<string, ChosenStore | undefined>>;
  readonly isStoreSelectionProcessing: boolean;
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
  /** The running selection, with whoever waits for it. */
  readonly selection?: AskedChoice | undefined;
  /** What must be known before a customer comes for goods of which some may be on their way to the door. */
  readonly known?: {readonly isCartKnown?: boolean; readonly store?: ChosenStore} | undefined;
  /** When the chosen store's terms were asked for. */
  readonly knownAt: number;
  /** The place to which the chosen store belongs. */
  readonly place: string | null;
  /** The order went to another address on the way: what was chosen before belongs to the old one. */
  readonly hasMoved: boolean;
  /** The newest store that is about to become the chosen one. */
  readonly commit?: Commit | undefined;
  readonly subscribers: Subscribers;
};

export const initialState: State = {
  lastChosenStores: {},
  isStoreSelectionProcessing: false,
  knownAt: 0,
  place: null,
  hasMoved: false,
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
export const isStoreSelectionProcessing = (state: Chosen): boolean =>
  state?.isStoreSelectionProcessing ?? false;
