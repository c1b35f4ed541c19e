import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';

/** Size of the section names, above their dishes and in the row of all sections. */
export type MeasuredNames = Readonly<
  Record<string, {readonly lineCount: number; readonly width: number} | undefined>
>;

export const effects = e.effects(
  {
    measureNames: e.payload<{
      readonly names: readonly string[];
      readonly resultMsg: AnswerType<MeasuredNames>;
    }>(),
    /** Sends the message when the content of the cart is known. */
    awaitCart: e.payload<{readonly resultMsg: AnswerType<undefined>}>(),
  },
  'fmodule-restaurant-home/effects',
);
