import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {SentCode} from './state';

/**
 * Remember the last code that was sent. The server doesn't send another one for a while, so a customer who
 * leaves the screen and comes back can still use this one.
 */
export const effects = e.effects(
  {
    keepSentCode: e.payload<SentCode | null>(),
    recallSentCode: e.payload<{readonly resultMsg: AnswerType<SentCode>}>(),
  },
  'remove-profile',
);
