import type {ComponentType} from 'react';

export interface SweepProps {
  /** The colour of the light in its middle. */
  highlightColor?: string;
  /** How far the band of light leans, in degrees. */
  angle?: number;
  /** Milliseconds of one pass. */
  duration?: number;
  /** Points that the band is wide. */
  gradientWidth?: number;
}

/** A band of light that runs across its parent again and again, unless the person asks for less motion. */
export type Sweep = ComponentType<SweepProps>;

export const sweepDefaults = {
  highlightColor: 'rgba(255, 255, 255, 0.8)',
  angle: 12,
  duration: 1400,
  gradientWidth: 160,
};
