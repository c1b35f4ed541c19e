import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {CampaignId} from './campaigns';
import type {CampaignsAnswer} from './server';

export const msgs = m.messages({
  start: m.payload<CampaignId>(),
  shownCampaignsRead: m.payload<StoredText>(),
  campaignsLoaded: m.payload<HttpAnswer<CampaignsAnswer>>(),
  /** The customer has stayed on the screen for a while. */
  due: m.payload('void'),
  popUpAllowed: m.payload('void'),
  scorePressed: m.payload<number>(),
  commentChanged: m.payload<string>(),
  sendPressed: m.payload('void'),
  sent: m.payload<HttpAnswer>(),
  closePressed: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
