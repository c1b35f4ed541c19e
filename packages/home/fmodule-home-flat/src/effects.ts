import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';

/** Number of lines that each category title takes, by title. */
export type TitleLines = Readonly<Record<string, number | undefined>>;

export const effects = e.effects(
  {
    measureTitles: e.payload<{
      readonly titles: readonly string[];
      readonly resultMsg: AnswerType<TitleLines>;
    }>(),
  },
  'fmodule-home-flat/effects',
);

export const measureDepartmentTitles = effects.measureTitles;
