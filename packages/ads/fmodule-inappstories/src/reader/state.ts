import type {StoryDTO, StorySlide} from '../server';

export type Reading = {
  readonly stories: readonly StoryDTO[];
  readonly story: number;
  readonly slide: number;
  /** How long this slide has shown, up to `runsSince`. */
  readonly shownMs: number;
  /** And how long it will in all. */
  readonly lengthMs: number;
  /** Its film has begun. */
  readonly isFilming?: boolean;
  /** Missing while it stands still: its picture is on its way, or a finger rests on it. */
  readonly runsSince?: number | undefined;
  readonly isHeld?: boolean;
  /** Turns no pages by itself. */
  readonly isCalm: boolean;
};

export type State =
  | {readonly type: 'LOADING' | 'FAILED' | 'OVER'; readonly data: {readonly isCalm: boolean}}
  | {readonly type: 'READY'; readonly data: Reading};

export const SLIDE_MS = 7000;

export const slideOf = ({stories, story, slide}: Reading): StorySlide | undefined =>
  stories[story]?.slides[slide];

/** The next slide to come, also of the next story. */
export const nextPlace = ({stories, story, slide}: Reading): Pick<Reading, 'story' | 'slide'> | undefined => {
  if (slide + 1 < (stories[story]?.slides.length ?? 0)) return {story, slide: slide + 1};
  return story + 1 < stories.length ? {story: story + 1, slide: 0} : undefined;
};

export const previousPlace = ({story, slide}: Reading): Pick<Reading, 'story' | 'slide'> => {
  if (slide > 0) return {story, slide: slide - 1};
  return {story: Math.max(story - 1, 0), slide: 0};
};
