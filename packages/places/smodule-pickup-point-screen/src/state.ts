import type {StoreDTO} from '@lmco/smodule-stores';

export type State = {
  /** The stores at pickup points, with their names and logos. */
  readonly type: 'Loading' | 'Ready' | 'Failed';
  readonly stores: readonly StoreDTO[];
  /** Number of the latest request. After a change of the address, earlier responses are ignored. */
  readonly request: number;
};

export const initialState: State = {type: 'Loading', stores: [], request: 0};
