import type {PropsWithChildren} from 'react';

export interface PullDownProps extends PropsWithChildren {
  /** If missing, the card can't be swiped away. */
  onPulledAway?: () => void;
}
