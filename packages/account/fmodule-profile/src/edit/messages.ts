import type {MessageOf, Result} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {UserInfo} from '@lmco/smodule-user-info';
import type {FieldName} from './form';

export const msgs = m.messages({
  goBack: m.payload('void'),
  /** Load the profile again after a failure. */
  reload: m.payload('void'),
  userLoaded: m.payload<Result<UserInfo>>(),
  fieldChanged: m.payload<{readonly name: FieldName; readonly value: string}>(),
  save: m.payload('void'),
  saveFinished: m.payload<Result<UserInfo>>(),
  removeProfile: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
