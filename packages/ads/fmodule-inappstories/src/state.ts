import type {StoryDTO} from './server';

type CommonData = {
  readonly inAppStoryTags: readonly string[];
  readonly openedStoryIds: readonly string[];
};
type Loaded = CommonData & {readonly stories: readonly StoryDTO[]; readonly isViewReported: boolean};

export type State =
  | {readonly type: 'LOADING' | 'LOADING_FAILED' | 'DISABLED'; readonly data: CommonData}
  | {readonly type: 'READY' | 'REFRESHING'; readonly data: Loaded};

export const hasStories = (state: State): state is Extract<State, {readonly data: Loaded}> =>
  state.type === 'READY' || state.type === 'REFRESHING';

/** Whether there is something to show, or there may be soon. */
export const isVisible = (state: State): boolean =>
  hasStories(state) ? state.data.stories.length > 0 : state.type === 'LOADING';
