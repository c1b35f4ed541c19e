import type {Subscriber} from '@lmco/core-runtime';
import type {OlvaLoyaltyInfo} from './server';

export type State = {
  /** "DISABLED" while the programme's features are switched off. */
  readonly type: 'LOADING' | 'READY' | 'ERROR' | 'DISABLED';
  readonly subscribers: readonly Subscriber[];
  /** Stands while it is asked for again. */
  readonly loyaltyData?: OlvaLoyaltyInfo | undefined;
  /** Whether the texts are those for a subscriber; nothing while nobody knows. */
  readonly isForPrime?: boolean | undefined;
};
