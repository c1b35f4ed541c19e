import type {ReactNode} from 'react';

export const SURGE_PROMPT_ANIMATION_DURATION = 500;

export interface SurgePromptLayoutProps {
  /** The direction of the entering and exiting animations, "down" by default. */
  direction?: 'up' | 'down';
  children?: ReactNode;
}
