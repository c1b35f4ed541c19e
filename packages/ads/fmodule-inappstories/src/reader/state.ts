import type {StoryDTO, StorySlide} from '../server';

export type ReadingState = {
  readonly stories: readonly StoryDTO[];
  readonly story: number;
  readonly slide: number;
  /** How long the slide was visible before `timerStartedAt`. */
  readonly elapsedMs: number;
  /** How long the slide stays in total. */
  readonly durationMs: number;
  readonly hasVideoStarted?: boolean;
  /** `undefined` while the time is paused: the image is loading, or the customer holds the slide. */
  readonly timerStartedAt?: number | undefined;
  readonly isHeld?: boolean;
  /** Whether the slides never change by themselves. */
  readonly isAutoplayOff: boolean;
};

export type State =
  | {readonly type: 'LOADING' | 'FAILED' | 'OVER'; readonly data: {readonly isAutoplayOff: boolean}}
  | {readonly type: 'READY'; readonly data: ReadingState};

export const SLIDE_DURATION_MS = 7000;

export const getSlide = ({stories, story, slide}: ReadingState): StorySlide | undefined =>
  stories[story]?.slides[slide];

/** Returns the next slide, which may be in the next story. */
export const getNextPosition = ({
  stories,
  story,
  slide,
}: ReadingState): Pick<ReadingState, 'story' | 'slide'> | undefined => {
  if (slide + 1 < (stories[story]?.slides.length ?? 0)) return {story, slide: slide + 1};
  return story + 1 < stories.length ? {story: story + 1, slide: 0} : undefined;
};

export const getPreviousPosition = ({story, slide}: ReadingState): Pick<ReadingState, 'story' | 'slide'> => {
  if (slide > 0) return {story, slide: slide - 1};
  return {story: Math.max(story - 1, 0), slide: 0};
};
