import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {InternetStatus} from './messages';

export const effects = e.effects(
  {
    /** Sends the state now, and whenever the internet is lost or comes back. */
    watch: e.payload<{readonly resultMsg: AnswerType<InternetStatus>}>(),
    fetchIpAddress: e.payload<{readonly url: string; readonly resultMsg: AnswerType<string>}>(),
  },
  'smodule-net-info',
);
