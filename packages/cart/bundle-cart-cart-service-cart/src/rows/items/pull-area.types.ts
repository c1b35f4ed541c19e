import type {SharedValue} from '@lmco/core-animation/views';
import type {ComponentType, PropsWithChildren} from 'react';

export type PullAreaProps = PropsWithChildren<{
  /** How far the row is swiped to the left, in points. */
  readonly distance: SharedValue<number>;
  /** The distance at which the row's buttons are visible, in points. */
  readonly openDistance: number;
  /** Called when a swipe begins. */
  readonly onBegin: () => void;
  /** Called when the row was swiped all the way and has left the screen. */
  readonly onRemoved: () => void;
}>;

/** Lets a finger swipe its content aside. */
export type PullArea = ComponentType<PullAreaProps>;

/** Shorter movements aren't a swipe, and vertical ones scroll the list. In points. */
export const MIN_SWIPE_DISTANCE = 10;
export const REST_ANIMATION = {duration: 200};
