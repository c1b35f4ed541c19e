import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {AdsAnswer} from '@lmco/smodule-ads-root';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {Story} from './server';

type Placed = {readonly index: number};

export const msgs = m.messages({
  shownRead: m.payload<StoredText>(),
  RECEIVE_STORIES: m.payload<HttpAnswer<AdsAnswer<Story>>>(),
  slidesPreloaded: m.payload('void'),
  popUpAllowed: m.payload('void'),
  popUpTimedOut: m.payload('void'),
  SLIDE_CHANGE: m.payload<Placed>(),
  STORY_CTA_BUTTON_PRESS: m.payload<Placed>(),
  STORY_CLOSE_BUTTON_PRESS: m.payload('void'),
  /** The slide was visible for `LONG_VIEW_MS`. */
  DEFERRED_SLIDE_VIEW: m.payload<Placed>(),
  ADS_MARKER_CLICKED: m.payload<Placed>(),
});
export type Msg = MessageOf<typeof msgs>;
