import type {ComponentType} from 'react';

export interface ReachProps {
  /** How far past its box, in points, a view can be pressed. */
  slop: number;
}

export interface Reach {
  /** For the pressable view itself. */
  propsFor: (slop: number) => {hitSlop?: number};
  /** Stands inside the pressable view. */
  Reach: ComponentType<ReachProps>;
}
