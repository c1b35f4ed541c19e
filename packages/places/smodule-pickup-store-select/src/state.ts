import type {PickupStoreRequest} from './ids';

/** A request as the service keeps it: whoever waits for a promise names nobody to answer. */
export type Selection = Omit<PickupStoreRequest, 'invoker'> & Partial<Pick<PickupStoreRequest, 'invoker'>>;

export type State = {
  readonly type: 'Initial' | 'PickupStoreSelecting' | 'PickupStoreSelected' | 'PickupStoreNotSelected';
  readonly data: Partial<Omit<Selection, 'storeId'>> & {readonly storeId: number | null};
  /** Numbers the selections: an answer to an older one is of no use. */
  readonly selection: number;
};

export const initUpdate = (): State => ({type: 'Initial', data: {storeId: null}, selection: 0});

/** `invoker` and `product` too are the new request's, also where that one names none. */
export const selectPickupStoreStartedUpdater = ({data, selection}: State, request: Selection): State => ({
  type: 'PickupStoreSelecting',
  data: {...data, invoker: undefined, product: undefined, ...request},
  selection: selection + 1,
});

export const commitPickupStoreSelectedUpdater = (state: State): State => ({
  ...state,
  type: 'PickupStoreSelected',
});

export const commitPickupStoreNotSelectedUpdater = (state: State): State => ({
  ...state,
  type: 'PickupStoreNotSelected',
});

export const finishPickupStoreSeletionUpdater = (state: State): State => {
  const {invoker: _, ...data} = state.data;
  return {...state, type: 'Initial', data: {...data, storeId: null}};
};
