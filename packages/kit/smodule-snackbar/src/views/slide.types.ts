import type {ReactNode} from 'react';

export type SlideProps = {
  /** The finger has pushed it off the screen. */
  readonly onSwipe: () => void;
  readonly children: ReactNode;
};
