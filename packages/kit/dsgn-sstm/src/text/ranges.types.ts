import type {ReactNode} from 'react';

export interface Ranges {
  /** Prevents a line break after the dash in ranges such as "30–45" or "14:00–16:00". */
  keepRangesWhole: (text: ReactNode) => ReactNode;
}
