import type {Coords} from '@lmco/smodule-taxons';

export type State = {
  /** Which of the two engines knows the address. */
  readonly isCartServiceEnabled: boolean;
  /** The place for which this link has asked for categories. */
  readonly asked?: Coords | undefined;
  /** The customer is being asked for their age: nothing else matters until they answer. */
  readonly isAskingAge?: boolean;
};
