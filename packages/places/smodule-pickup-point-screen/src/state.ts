import type {StoreDTO} from '@lmco/smodule-stores';

export type State = {
  /** The shops' places at pickup points, with their names and emblems. */
  readonly type: 'Loading' | 'Ready' | 'Failed';
  readonly stores: readonly StoreDTO[];
  /** The newest request: after a change of the address older answers are of no use. */
  readonly request: number;
};

export const initialState: State = {type: 'Loading', stores: [], request: 0};
