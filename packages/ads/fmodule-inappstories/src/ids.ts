import {lateModule, multiModule} from '@lmco/core-runtime';
import type {EStoryType} from '@lmco/smodule-analytics';
import type {Marks, Msg as MarksMsg} from './marks/messages';
import type {Msg} from './messages';
import type {StoryDTO} from './server';
import type {State} from './state';

/** Where the customer found a story, for analytics. */
export type StorySource = {
  readonly source?: string | undefined;
  readonly storyType?: EStoryType | undefined;
  readonly sourceIdentifier?: string | undefined;
};

export type StoriesFlags = StorySource & {
  /** Tags of the stories to load. On the main page, tags from the customer's A/B tests are added. */
  readonly tags?: readonly string[] | undefined;
};

/** A shelf with covers of stories. Each place has its own instance. */
export const inAppStories = multiModule<Msg, State, StoriesFlags>('fmodule-inappstories');
export const {moduleId} = inAppStories;

export type ReaderFlags = StorySource & {
  readonly storyId: string;
  /** The stories of the same shelf, which follow one another. A link opens a single story without them. */
  readonly stories?: readonly StoryDTO[] | undefined;
  /** The instance of the shelf. It is notified when a story opens. */
  readonly rowId?: string | undefined;
};

export const STORY_READER = 'STORY_READER';
declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [STORY_READER]: {readonly flags: ReaderFlags};
  }
}

export const storyMarks = lateModule<MarksMsg, Marks>('fmodule-inappstories/marks', 'smodule');
