import type {AnswerType, Result} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {SyncResult} from './state';

export const effectMsgs = e.effects(
  {
    SyncData: e.payload<{readonly resultMsg: AnswerType<Result<SyncResult>>}>(),
    markMapScreenShown: e.payload('void'),
  },
  'smodule-startup',
);

export const makeSyncDataEffect = effectMsgs.SyncData;
