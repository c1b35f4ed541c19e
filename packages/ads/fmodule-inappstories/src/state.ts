import type {StoryDTO} from './server';

type Common = {
  readonly inAppStoryTags: readonly string[];
  /** Those that the customer has looked into. */
  readonly opened: readonly string[];
};
type Loaded = Common & {readonly stories: readonly StoryDTO[]; readonly isSeen: boolean};

export type State =
  | {readonly type: 'LOADING' | 'LOADING_FAILED' | 'DISABLED'; readonly data: Common}
  | {readonly type: 'READY' | 'REFRESHING'; readonly data: Loaded};

export const hasStories = (state: State): state is Extract<State, {readonly data: Loaded}> =>
  state.type === 'READY' || state.type === 'REFRESHING';

/** There is something to see, or there may be soon. */
export const isVisible = (state: State): boolean =>
  hasStories(state) ? state.data.stories.length > 0 : state.type === 'LOADING';
