import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {AdsAnswer} from '@lmco/smodule-ads-root';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {Story} from './server';

type WithIndex = {readonly index: number};

export const msgs = m.messages({
  shownSlidesRead: m.payload<StoredText>(),
  RECEIVE_STORIES: m.payload<HttpAnswer<AdsAnswer<Story>>>(),
  slidesPreloaded: m.payload('void'),
  popUpAllowed: m.payload('void'),
  popUpTimedOut: m.payload('void'),
  SLIDE_CHANGE: m.payload<WithIndex>(),
  STORY_CTA_BUTTON_PRESS: m.payload<WithIndex>(),
  STORY_CLOSE_BUTTON_PRESS: m.payload('void'),
  /** The slide was visible for `LONG_VIEW_MS`. */
  DEFERRED_SLIDE_VIEW: m.payload<WithIndex>(),
  ADS_MARKER_CLICKED: m.payload<WithIndex>(),
});
export type Msg = MessageOf<typeof msgs>;
