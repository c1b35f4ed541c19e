import type {SharedValue} from '@lmco/core-animation/views';
import type {ComponentType, PropsWithChildren} from 'react';

export type PullAreaProps = PropsWithChildren<{
  /** How far the row lies to the left of its place, in points. */
  readonly distance: SharedValue<number>;
  /** The same when its buttons show. */
  readonly openDistance: number;
  /** A finger has begun to pull. */
  readonly onBegin: () => void;
  /** The row was pulled all the way, and has left. */
  readonly onRemoved: () => void;
}>;

/** Lets a finger pull aside what is in it. */
export type PullArea = ComponentType<PullAreaProps>;

/** Shorter moves are no pull, and those up and down stay with the list. */
export const PULL_START = 10;
export const REST_MS = {duration: 200};
