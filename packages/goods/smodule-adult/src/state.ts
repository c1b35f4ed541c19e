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
  /** Where `restrictionsInfo` is of, or will be when its answer has come. */
  readonly currentOrderLocation?: Point | undefined;
  /** Which stores were restricted as a whole when the app was open last. Of their goods it says nothing. */
  readonly storesBefore?: RestrictionsInfo | undefined;
  /** The latest check. It stays when it is answered: the dialog still shows it on its way out. */
  readonly currentCheckParams?: AgeCheck<unknown> | undefined;
  /** What the shop says of the goods for which the dialog has opened. */
  readonly restrictedItem?: RestrictionItem | undefined;
  readonly isChecking: boolean;
  /** Whether the service has said if this customer is of age, or couldn't in time. Until then checks wait. */
  readonly isKnown: boolean;
  /** Numbers the checks: what comes for an older one is of no use. */
  readonly check: number;
  /** By which check the dialog was opened, while it is. */
  readonly dialog?: number | undefined;
  /** Counts how often the customer has said "yes": what was asked of the service before knows nothing of it. */
  readonly confirmations: number;
  /** The service hasn't noted the latest "yes" yet. */
  readonly isUploading: boolean;
};

export const initialState: State = {
  isAgeConfirmed: false,
  subscribers: [],
  isChecking: false,
  isKnown: false,
  check: 0,
  confirmations: 0,
  isUploading: false,
};
