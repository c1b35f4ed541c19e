import type {Coords} from '@lmco/smodule-taxons';

export type State = {
  /** Whether the address comes from the cart service or from the old cart. */
  readonly isCartServiceEnabled: boolean;
  /** Location that this link has requested categories for. */
  readonly requestedLocation?: Coords | undefined;
  /** The customer is being asked for their age. Other changes are ignored until they answer. */
  readonly isAskingAge?: boolean;
};
