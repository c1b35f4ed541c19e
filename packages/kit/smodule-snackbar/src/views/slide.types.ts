import type {ReactNode} from 'react';

export type SlideProps = {
  /** What has nothing to press lets presses through: somebody may be putting one thing after the other into the cart. */
  readonly isPressable: boolean;
  /** The finger has pushed it off the screen. */
  readonly onSwipe: () => void;
  readonly children: ReactNode;
};
