import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {PushPermission} from '@lmco/smodule-push-notifications';
import type {Channel, ConsentChange, ConsentsAnswer} from '../server';

export const msgs = m.messages({
  backPress: m.payload('void'),
  refetchConsents: m.payload('void'),
  receiveConsents: m.payload<HttpAnswer<ConsentsAnswer>>(),
  changeStatus: m.payload<Channel>(),
  saveConsents: m.payload('void'),
  receiveSaveConsents: m.payload<HttpAnswer<unknown, readonly ConsentChange[]>>(),
  authChanged: m.payload<boolean>(),
  permissionRead: m.payload<PushPermission>(),
});
export type Msg = MessageOf<typeof msgs>;
