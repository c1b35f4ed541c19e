import type {Flags} from './ids';

export type State = Flags & {
  /** The customer has bought or closed: a second press must do neither again. */
  readonly isLeaving: boolean;
};
