import type * as Library from 'react-native-reanimated';

export type OnAnimationEnd = Parameters<typeof Library.withTiming>[2];

/** An animation of a number to a target. It starts when it is assigned to a shared value. */
export class NumberAnimation {
  constructor(
    readonly target: number,
    /** Returns the value after this time in milliseconds, or `undefined` when the animation has finished. */
    readonly getValueAt: (from: number, elapsed: number) => number | undefined,
    readonly onEnd: OnAnimationEnd,
  ) {}
}
