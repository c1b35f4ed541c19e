import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {UserInfo} from '@lmco/smodule-user-info';
import type {StoryMark} from './marks/messages';
import type {StoriesAnswer} from './server';

export const msgs = m.messages({
  refresh: m.payload('void'),
  /** Another customer gets other stories. */
  authChanged: m.payload<boolean>(),
  contentLoadResult: m.payload<HttpAnswer<StoriesAnswer>>(),
  openedStoriesRead: m.payload<StoredText>(),
  marksRead: m.payload<StoredText>(),
  previewStoriesViewed: m.payload('void'),
  coverPressed: m.payload<{readonly storyId: string}>(),
  /** The story was opened in the reader. */
  storyOpened: m.payload<{readonly storyId: string}>(),
  storyMarked: m.payload<StoryMark>(),
  customerLoaded: m.payload<UserInfo>(),
});
export type Msg = MessageOf<typeof msgs>;
