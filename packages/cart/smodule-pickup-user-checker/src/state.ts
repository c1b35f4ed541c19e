import type {PickupQuestion} from './messages';

export type State = {
  /** What the customer is being asked. */
  readonly question?: PickupQuestion | undefined;
};
