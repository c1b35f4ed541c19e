import type {Flags} from './ids';

export type State = Flags & {
  /** The customer has already bought or closed. A second press must do nothing. */
  readonly isLeaving: boolean;
};
