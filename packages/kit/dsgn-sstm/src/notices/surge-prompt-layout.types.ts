import type {ReactNode} from 'react';

export const SURGE_PROMPT_ANIMATION_DURATION = 500;

export interface SurgePromptLayoutProps {
  /** Where it moves as it comes and goes; without "up" it is down. */
  direction?: 'up' | 'down';
  children?: ReactNode;
}
