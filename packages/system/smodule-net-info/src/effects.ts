import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {InternetStatus} from './messages';

export const effects = e.effects(
  {
    /** Answers now and whenever the internet comes or goes. */
    watch: e.payload<{readonly resultMsg: AnswerType<InternetStatus>}>(),
    fetchIpAddress: e.payload<{readonly url: string; readonly resultMsg: AnswerType<string>}>(),
  },
  'smodule-net-info',
);
