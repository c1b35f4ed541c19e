import type {AppStateChange} from '@lmco/core-device';
import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {PushPermission} from '@lmco/smodule-push-notifications';
import type {ConsentChange} from '../server';

export const bannerMsgs = m.messages({
  bannerClose: m.payload('void'),
  bannerPress: m.payload('void'),
  syncConsentsGiven: m.payload<boolean>(),
  receivePermissions: m.payload<PushPermission>(),
  appStateChange: m.payload<AppStateChange>(),
  consentGiven: m.payload<HttpAnswer<unknown, readonly ConsentChange[]>>(),
});
export type BannerMsg = MessageOf<typeof bannerMsgs>;
