import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {SentCode} from './state';

/** The service sends no other code for a while: whoever leaves the screen and comes back goes on with this one. */
export const effects = e.effects(
  {
    keepSentCode: e.payload<SentCode | null>(),
    recallSentCode: e.payload<{readonly resultMsg: AnswerType<SentCode>}>(),
  },
  'remove-profile',
);
