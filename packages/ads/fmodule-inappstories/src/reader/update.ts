import type {Effects, Env, Update} from '@lmco/core-runtime';
import {
  makeCancelDispatch,
  makeDelayedDispatchEffect,
  makeUpdate,
  next,
  none,
  pair,
} from '@lmco/core-runtime';
import {makeGetItemEffect} from '@lmco/core-storage';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {isNotFoundError, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {makeCloseScreenEffect} from '@lmco/smodule-navigation';
import {openStoryLink} from '../customer';
import {inAppStories, type ReaderFlags, STORY_READER, storyMarks} from '../ids';
import {msgs as marksMsgs} from '../marks/messages';
import {applyMarks, applyUnsentMarks} from '../marks/unsent';
import {msgs as rowMsgs} from '../messages';
import {MARKS_KEY} from '../opened';
import type {StoryDTO} from '../server';
import {getStoriesWithSlides, StoriesHttpSchema, storyPath} from '../server';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {ReadingState, State} from './state';
import {getNextPosition, getPreviousPosition, getSlide, SLIDE_DURATION_MS} from './state';

type ReaderEnv = Env<ReaderFlags>;

const getTimerId = ({id}: ReaderEnv): string => `${id}/time`;

const load = ({id, flags}: ReaderEnv): Effects =>
  publicHttpApi.get({
    path: storyPath(flags.storyId),
    schema: StoriesHttpSchema,
    requestId: id,
    replacesPrevious: true,
    invoker: {moduleId: id, resultMsg: msgs.storyLoaded.type},
  });

const track = (eventName: string, reading: ReadingState, {flags}: ReaderEnv, more = {}): Effects =>
  publicAnalyticsApi.trackEvent({
    eventName,
    eventData: {
      source: flags.source,
      storyType: flags.storyType,
      sourceIdentifier: flags.sourceIdentifier,
      storyId: reading.stories[reading.story]?.id,
      position: reading.slide + 1,
      ...more,
    },
  });

const run = (reading: ReadingState, env: ReaderEnv): Update<State> =>
  reading.isAutoplayOff
    ? next({type: 'READY', data: reading})
    : pair(
        {type: 'READY', data: {...reading, timerStartedAt: env.currentTime}},
        makeDelayedDispatchEffect(msgs.slideTimeEnded(), env.id, {
          timeMs: Math.max(reading.durationMs - reading.elapsedMs, 0),
          id: getTimerId(env),
        }),
      );

const withPausedTimer = (reading: ReadingState, {currentTime}: ReaderEnv): ReadingState => {
  const {elapsedMs, durationMs, timerStartedAt = currentTime} = reading;
  return {
    ...reading,
    elapsedMs: Math.min(elapsedMs + currentTime - timerStartedAt, durationMs),
    timerStartedAt: undefined,
  };
};

const stop = (reading: ReadingState, env: ReaderEnv): Update<State> =>
  pair({type: 'READY', data: withPausedTimer(reading, env)}, makeCancelDispatch(getTimerId(env)));

const NEW_SLIDE = {
  elapsedMs: 0,
  durationMs: SLIDE_DURATION_MS,
  timerStartedAt: undefined,
  hasVideoStarted: false,
  isHeld: false,
};

/** The time of a slide starts when its image has loaded. */
const show = (reading: ReadingState, env: ReaderEnv): Update<State> => {
  const storyId = reading.stories[reading.story]?.id ?? '';
  const data = {...reading, ...NEW_SLIDE};
  return pair({type: 'READY', data}, [
    makeCancelDispatch(getTimerId(env)),
    track('Story Slide Viewed', data, env),
    env.flags.rowId ? inAppStories.send(rowMsgs.storyOpened({storyId}), env.flags.rowId) : none(),
  ]);
};

const close = (reading: ReadingState | undefined, env: ReaderEnv, reason: string): Effects => [
  makeCancelDispatch(getTimerId(env)),
  reading ? track('Story Closed', reading, env, {reason}) : none(),
  makeCloseScreenEffect(STORY_READER),
];

const showNextSlide = (reading: ReadingState, env: ReaderEnv, reason: string): Update<State> => {
  const place = getNextPosition(reading);
  return place
    ? show({...reading, ...place}, env)
    : pair({type: 'READY', data: {...reading, timerStartedAt: undefined}}, close(reading, env, reason));
};

const openStory = (
  stories: readonly StoryDTO[],
  story: number,
  isAutoplayOff: boolean,
  env: ReaderEnv,
): Update<State> => show({stories, story, slide: 0, isAutoplayOff, ...NEW_SLIDE}, env);

export const init = (env: ReaderEnv): Update<State> => {
  const {stories, storyId} = env.flags;
  const isAutoplayOff = env.isScreenReaderEnabled;
  const story = stories?.findIndex(({id}) => id === storyId) ?? -1;
  return stories && story >= 0
    ? openStory(stories, story, isAutoplayOff, env)
    : pair({type: 'LOADING', data: {isAutoplayOff}}, load(env));
};

export const onDispose = (_state: State, env: ReaderEnv): Effects => [
  makeCancelDispatch(getTimerId(env)),
  publicHttpApi.abort(env.id),
];

type Handler = (reading: ReadingState, env: ReaderEnv) => Update<State>;

const handleWhenReady = (handle: Handler) => (state: State, _: unknown, env: ReaderEnv) =>
  state.type === 'READY' ? handle(state.data, env) : next(state);

export const update = makeUpdate<State, Msg, ReaderEnv>({
  storyLoaded: (state, response, env) => {
    const answer = readAnswer(response);
    const {isAutoplayOff} = state.data;
    if (!answer.ok)
      return next({type: isNotFoundError(answer.error) ? 'OVER' : 'FAILED', data: {isAutoplayOff}});
    const stories = getStoriesWithSlides(answer.success);
    if (stories.length === 0) return next({type: 'OVER', data: {isAutoplayOff}});
    const [newState, effects] = openStory(stories, 0, isAutoplayOff, env);
    return pair(newState, [effects, makeGetItemEffect({key: MARKS_KEY, resultMsgType: msgs.marksRead.type})]);
  },
  marksRead: (state, stored) => {
    if (state.type !== 'READY') return next(state);
    const [stories, effects] = applyUnsentMarks(state.data.stories, stored);
    return pair({type: 'READY', data: {...state.data, stories}}, effects);
  },
  tapRetry: ({data: {isAutoplayOff}}, _, env) => pair({type: 'LOADING', data: {isAutoplayOff}}, load(env)),

  slideImageEnded: (state, {id}, env) =>
    state.type === 'READY' &&
    getSlide(state.data)?.id === id &&
    !state.data.isHeld &&
    state.data.timerStartedAt === undefined
      ? run(state.data, env)
      : next(state),
  // A slide doesn't wait for its video: until the video starts, the image is visible and the time runs.
  videoStarted: (state, {id, lengthMs}, env) => {
    if (state.type !== 'READY' || state.data.hasVideoStarted || getSlide(state.data)?.id !== id)
      return next(state);
    const reading = {...withPausedTimer(state.data, env), hasVideoStarted: true};
    const isDurationKnown = lengthMs > 0 && Number.isFinite(lengthMs);
    const whole = isDurationKnown ? {...reading, durationMs: reading.elapsedMs + lengthMs} : reading;
    return reading.isHeld ? next({type: 'READY', data: whole}) : run(whole, env);
  },
  slideTimeEnded: handleWhenReady((reading, env) => showNextSlide(reading, env, 'auto')),
  slideHeld: handleWhenReady((reading, env) => stop({...reading, isHeld: true}, env)),
  slideReleased: (state, _, env) =>
    state.type === 'READY' && state.data.isHeld ? run({...state.data, isHeld: false}, env) : next(state),
  autoplayTurnedOff: (state, _, env) => {
    if (state.type !== 'READY') return next({...state, data: {isAutoplayOff: true}});
    return stop({...state.data, isAutoplayOff: true}, env);
  },

  tapNext: handleWhenReady((reading, env) => showNextSlide(reading, env, 'click')),
  tapBack: handleWhenReady((reading, env) => show({...reading, ...getPreviousPosition(reading)}, env)),
  storySwiped: (state, by, env) => {
    if (state.type !== 'READY') return next(state);
    const story = state.data.story + by;
    if (story < 0) return next(state);
    if (story >= state.data.stories.length) return pair(state, close(state.data, env, 'swipe'));
    return show({...state.data, story, slide: 0}, env);
  },

  tapMark: (state, pressed, env) => {
    const story = state.type === 'READY' && state.data.stories[state.data.story];
    if (!story) return next(state);
    // A second press removes the mark.
    const marked = {storyId: story.id, mark: story.mark === pressed ? null : pressed};
    const stories = applyMarks(state.data.stories, {[marked.storyId]: marked.mark});
    return pair({type: 'READY', data: {...state.data, stories}}, [
      storyMarks.wake(marksMsgs.marked(marked)),
      env.flags.rowId ? inAppStories.send(rowMsgs.storyMarked(marked), env.flags.rowId) : none(),
      track(pressed === 'like' ? 'Story Liked' : 'Story Disliked', state.data, env, {
        isTakenBack: marked.mark === null,
      }),
    ]);
  },

  // The target opens in place of the story.
  tapButton: handleWhenReady((reading, env) => {
    const link = getSlide(reading)?.button?.link;
    const state: State = {type: 'READY', data: {...reading, timerStartedAt: undefined}};
    return pair(
      state,
      link
        ? [
            track('Story Link Clicked', reading, env, {link}),
            close(reading, env, 'custom'),
            openStoryLink(link, env),
          ]
        : none(),
    );
  }),
  tapClose: (state, _, env) =>
    pair(state, close(state.type === 'READY' ? state.data : undefined, env, 'click')),
});
