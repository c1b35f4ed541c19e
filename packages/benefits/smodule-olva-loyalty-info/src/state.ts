import type {Subscriber} from '@lmco/core-runtime';
import type {OlvaLoyaltyInfo} from './server';

export type State = {
  /** "DISABLED" while the programme's features are switched off. */
  readonly type: 'LOADING' | 'READY' | 'ERROR' | 'DISABLED';
  readonly subscribers: readonly Subscriber[];
  /** Stays available while it is requested again. */
  readonly loyaltyData?: OlvaLoyaltyInfo | undefined;
  /** Whether the texts are for a subscriber. `undefined` while the subscription isn't known. */
  readonly areTextsForSubscriber?: boolean | undefined;
};
