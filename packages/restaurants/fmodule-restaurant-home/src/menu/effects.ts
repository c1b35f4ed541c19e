import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';

/** How much room the names of sections take, above their dishes and in the row of all sections. */
export type MeasuredNames = Readonly<
  Record<string, {readonly lineCount: number; readonly width: number} | undefined>
>;

export const effects = e.effects(
  {
    measureNames: e.payload<{
      readonly names: readonly string[];
      readonly resultMsg: AnswerType<MeasuredNames>;
    }>(),
    /** Tells once it is known what the cart holds. */
    awaitCart: e.payload<{readonly resultMsg: AnswerType<undefined>}>(),
  },
  'fmodule-restaurant-home/effects',
);
