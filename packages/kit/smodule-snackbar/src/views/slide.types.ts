import type {ReactNode} from 'react';

export const SWIPE_DISTANCE = 72;

export type SlideProps = {
  /** What has nothing to press lets presses through: somebody may be putting one thing after the other into the cart. */
  readonly isPressable: boolean;
  /** The finger has pushed it off the screen. */
  readonly onSwipe: () => void;
  /** How far it must be pushed, in points. */
  readonly swipeDistance?: number;
  readonly children: ReactNode;
};
