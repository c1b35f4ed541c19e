import type {AnswerType, Result} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {Announcement} from './announce';

export type ScreenReaderAnswer = Result<{readonly isEnabled: boolean}>;

export const effects = e.effects(
  {
    accessibilityAnnounce: e.payload<Announcement>(),
    getIsScreenReaderEnabled: e.payload<{readonly resultMsg: AnswerType<ScreenReaderAnswer>}>(),
  },
  '@fmodule-accessibility-utils',
);

export const makeAccessibilityAnnounceEffect = effects.accessibilityAnnounce;
export const makeGetIsScreenReaderEnabledEffect = effects.getIsScreenReaderEnabled;
