/*
 * Describes the save effect: the changed fields, and the message type under which its result is
 * sent back.
 */
import type {AnswerType, Result} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {UserChanges, UserInfo} from '@lmco/smodule-user-info';

export const effects = e.effects(
  {
    save: e.payload<{
      readonly changes: Partial<UserChanges>;
      readonly resultMsg: AnswerType<Result<UserInfo>>;
    }>(),
  },
  'fmodule-profile/edit',
);
