import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';

export const effects = e.effects(
  {
    /** Answers when the pictures are there, or won't come. */
    PRELOAD_SLIDES: e.payload<{
      readonly urls: readonly string[];
      readonly resultMsg: AnswerType<undefined>;
    }>(),
  },
  'smodule-onboarding-stories/effects',
);
