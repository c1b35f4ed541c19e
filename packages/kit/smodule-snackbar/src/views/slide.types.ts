import type {ReactNode} from 'react';

export const SWIPE_DISTANCE = 72;

export type SlideProps = {
  /**
   * Snackbars without buttons let presses through, because the customer may be adding one product after
   * another to the cart.
   */
  readonly isPressable: boolean;
  /** Called when the snackbar has been swiped off the screen. */
  readonly onSwipe: () => void;
  /** How far it must be swiped to close, in points. */
  readonly swipeDistance?: number;
  readonly children: ReactNode;
};
