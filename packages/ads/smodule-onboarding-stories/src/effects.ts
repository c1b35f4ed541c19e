import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';

export const effects = e.effects(
  {
    /** Responds when the images have loaded or failed. */
    PRELOAD_SLIDES: e.payload<{
      readonly urls: readonly string[];
      readonly resultMsg: AnswerType<undefined>;
    }>(),
  },
  'smodule-onboarding-stories/effects',
);
