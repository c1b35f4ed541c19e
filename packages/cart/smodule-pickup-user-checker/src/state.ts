import type {PickupQuestion} from './messages';

export type State = {
  /** The question that the customer is being asked. */
  readonly question?: PickupQuestion | undefined;
};
