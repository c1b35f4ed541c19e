import type {ComponentType} from 'react';

export interface SweepProps {
  /** The colour in the middle of the shimmer. */
  highlightColor?: string;
  /** The slant of the shimmer, in degrees. */
  angle?: number;
  /** The duration of one pass, in milliseconds. */
  duration?: number;
  /** The width of the shimmer, in points. */
  gradientWidth?: number;
}

/**
 * A band of light that moves across its parent repeatedly, unless the customer has turned on reduced motion.
 */
export type Sweep = ComponentType<SweepProps>;

export const sweepDefaults = {
  highlightColor: 'rgba(255, 255, 255, 0.8)',
  angle: 12,
  duration: 1400,
  gradientWidth: 160,
};
