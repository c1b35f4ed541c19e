import type {PickupStoreRequest} from './ids';

/** A request as the module stores it. Callers that use a promise have no `invoker`. */
export type Selection = Omit<PickupStoreRequest, 'invoker'> & Partial<Pick<PickupStoreRequest, 'invoker'>>;

export type State = {
  readonly type: 'Initial' | 'PickupStoreSelecting' | 'PickupStoreSelected' | 'PickupStoreNotSelected';
  readonly data: Partial<Omit<Selection, 'storeId'>> & {readonly storeId: number | null};
  /** Number of the current selection. Responses to earlier ones are ignored. */
  readonly selection: number;
};

export const initUpdate = (): State => ({type: 'Initial', data: {storeId: null}, selection: 0});

/** Resets `invoker` and `product`, in case the new request has none. */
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
