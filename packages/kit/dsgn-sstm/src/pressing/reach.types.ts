import type {ComponentType} from 'react';

export interface ReachProps {
  /** How far the pressable area extends beyond the view, in points. */
  slop: number;
}

export interface TouchArea {
  /** Props for the pressable view. */
  getProps: (slop: number) => {hitSlop?: number};
  /** Must be rendered inside the pressable view. */
  Reach: ComponentType<ReachProps>;
}
