import type {PropsWithChildren} from 'react';

export interface PullDownProps extends PropsWithChildren {
  /** Without it the card stays. */
  onPulledAway?: () => void;
}
