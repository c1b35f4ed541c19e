import type {Point} from '@lmco/core-utils';
import type {AgeCheck} from './check';
import type {RestrictionItem, RestrictionsInfo} from './restrictions';

export type Subscriber = {readonly resultMsg: string; readonly moduleId: string};

export type PublicState = {
  readonly isAgeConfirmed: boolean;
  readonly restrictionsInfo?: RestrictionsInfo | undefined;
};

export type State = PublicState & {
  readonly subscribers: readonly Subscriber[];
  /** The location that `restrictionsInfo` is for, or will be for after the response. */
  readonly currentOrderLocation?: Point | undefined;
  /**
   * The stores that were restricted as a whole when the app was last open. It says nothing about their
   * products.
   */
  readonly storedRestrictions?: RestrictionsInfo | undefined;
  /** The latest check. It stays after the answer, because the dialog still shows it while it closes. */
  readonly currentCheckParams?: AgeCheck<unknown> | undefined;
  /** The store's restriction for which the dialog was opened. */
  readonly restrictedItem?: RestrictionItem | undefined;
  readonly isChecking: boolean;
  /**
   * Whether the server has said if the customer's age is confirmed, or took too long. Checks wait until then.
   */
  readonly isConfirmationKnown: boolean;
  /** The number of the latest check. Responses for earlier checks are ignored. */
  readonly check: number;
  /** The number of the check that opened the dialog, while it is open. */
  readonly dialogCheck?: number | undefined;
  /**
   * How often the customer has confirmed their age. Responses to requests from before the last time are
   * outdated.
   */
  readonly confirmationCount: number;
  /** The server hasn't saved the latest confirmation yet. */
  readonly isConfirmationUnsaved: boolean;
};

export const initialState: State = {
  isAgeConfirmed: false,
  subscribers: [],
  isChecking: false,
  isConfirmationKnown: false,
  check: 0,
  confirmationCount: 0,
  isConfirmationUnsaved: false,
};
