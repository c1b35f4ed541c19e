import type {ReactNode} from 'react';

export interface Ranges {
  /** No line ends inside of "30–45" or "14:00–16:00", as it otherwise may behind the dash. */
  keepRangesWhole: (text: ReactNode) => ReactNode;
}
