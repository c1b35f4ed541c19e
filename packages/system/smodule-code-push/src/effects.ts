import type {AnswerType, Result} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {InitStatus} from './code-push-module.types';

export const effects = e.effects(
  {
    init: e.payload<{readonly resultMsg: AnswerType<InitStatus>}>(),
    download: e.payload<{readonly resultMsg: AnswerType<Result<undefined>>}>(),
    restart: e.payload('void'),
  },
  'smodule-code-push',
);
