import type {Effects, Env, Update} from '@lmco/core-runtime';
import {
  makeUpdate,
  makeWhileAliveEffect,
  next,
  none,
  pair,
  stringifyJSON,
  withData,
} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {makeConfigureNextLayoutAnimationEffect} from '@lmco/effects-animation';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {publicAuthApi} from '@lmco/smodule-auth';
import {
  FIRST_SESSION_DISABLE_IN_APP_STORY,
  instanceModuleId as flagsModuleId,
  publicFeatureFlagsApi,
} from '@lmco/smodule-feature-flags';
import {publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {getUserInfoFromEnv, publicApiUserInfo} from '@lmco/smodule-user-info';
import {STORY_READER, type StoriesFlags} from './ids';
import {makeInitEffect} from './kit';
import {applyUnsentMarks} from './marks/unsent';
import type {Msg} from './messages';
import {msgs} from './messages';
import {MARKS_KEY, OPENED_KEY} from './opened';
import type {StoryDTO} from './server';
import {getStoriesWithSlides, StoriesHttpSchema, storiesPath} from './server';
import type {State} from './state';
import {hasStories, isVisible} from './state';
import {chooseTags} from './tags';

type StoriesEnv = Env<StoriesFlags>;

const LAYOUT_ANIMATION = {duration: 300, update: {type: 'easeInEaseOut'}} as const;

/** Number of opened stories to store. The server never has that many at the same time. */
const MAX_OPENED_STORIES = 100;

const load = ({data}: State, env: StoriesEnv): Effects =>
  publicHttpApi.get({
    path: storiesPath(data.inAppStoryTags),
    schema: StoriesHttpSchema,
    requestId: env.id,
    replacesPrevious: true,
    isLowPriority: true,
    invoker: {moduleId: env.id, resultMsg: msgs.contentLoadResult.type},
  });

/** If there is nothing to show any more, the content below the shelf moves up with an animation. */
const animateRemoval = (before: State, now: State): Update<State> =>
  pair(
    now,
    isVisible(before) && !isVisible(now) ? makeConfigureNextLayoutAnimationEffect(LAYOUT_ANIMATION) : none(),
  );

export const init = (env: StoriesEnv): Update<State> => {
  const inAppStoryTags = chooseTags(env.flags, env.state.get(flagsModuleId)?.allFeatureFlagsGroups);
  const data = {inAppStoryTags, openedStoryIds: []};
  const [{enabled: isDisabled}, trackFlag] = publicFeatureFlagsApi.getFeatureState(
    FIRST_SESSION_DISABLE_IN_APP_STORY,
  );
  if (isDisabled || inAppStoryTags.length === 0) return pair({type: 'DISABLED', data}, trackFlag);
  const state: State = {type: 'LOADING', data};
  return pair(state, [
    trackFlag,
    load(state, env),
    makeGetItemEffect({key: OPENED_KEY, resultMsgType: msgs.openedStoriesRead.type}),
    makeWhileAliveEffect(
      publicAuthApi.subscribe(env.id, msgs.authChanged.type),
      publicAuthApi.unsubscribe(env.id),
    ),
    makeInitEffect({userState: getUserInfoFromEnv(env), tags: inAppStoryTags}),
    makeWhileAliveEffect(
      publicApiUserInfo.subscribe({
        type: 'loadedSuccess',
        moduleId: env.id,
        resultMsg: msgs.customerLoaded.type,
      }),
      publicApiUserInfo.unsubcribe({moduleID: env.id}),
    ),
  ]);
};

export const onDispose = (_state: State, env: StoriesEnv): Effects => publicHttpApi.abort(env.id);

const refresh = (state: State, env: StoriesEnv): Update<State> => {
  if (state.type === 'DISABLED') return next(state);
  // The current stories stay visible until there are newer ones.
  const newState: State = hasStories(state)
    ? {type: 'REFRESHING', data: state.data}
    : {type: 'LOADING', data: state.data};
  return pair(newState, load(newState, env));
};

const withOpened = (state: State, openedStoryIds: readonly string[]): State =>
  withData(state, {openedStoryIds});

const withStories = (state: State, change: (story: StoryDTO) => StoryDTO): State =>
  hasStories(state) ? {...state, data: {...state.data, stories: state.data.stories.map(change)}} : state;

/** Keeps the stories for the next customer, but without what the previous one has opened or marked. */
const clearCustomerMarks = (state: State): State =>
  withOpened(
    withStories(state, story => ({...story, mark: null})),
    [],
  );

export const update = makeUpdate<State, Msg, StoriesEnv>({
  refresh: (state, _, env) =>
    state.type === 'LOADING' || state.type === 'REFRESHING' ? next(state) : refresh(state, env),
  authChanged: (state, isAuthorized, env) => refresh(isAuthorized ? state : clearCustomerMarks(state), env),
  customerLoaded: (state, _, env) =>
    pair(state, makeInitEffect({userState: getUserInfoFromEnv(env), tags: state.data.inAppStoryTags})),

  contentLoadResult: (state, response) => {
    const answer = readAnswer(response);
    const {inAppStoryTags, openedStoryIds} = state.data;
    const currentData = hasStories(state) ? state.data : undefined;
    if (!answer.ok)
      return animateRemoval(
        state,
        currentData
          ? {type: 'READY', data: currentData}
          : {type: 'LOADING_FAILED', data: {inAppStoryTags, openedStoryIds}},
      );
    const stories = getStoriesWithSlides(answer.success);
    const [ready, effects] = animateRemoval(state, {
      type: 'READY',
      data: {inAppStoryTags, openedStoryIds, stories, isViewReported: currentData?.isViewReported ?? false},
    });
    return pair(ready, [effects, makeGetItemEffect({key: MARKS_KEY, resultMsgType: msgs.marksRead.type})]);
  },
  marksRead: (state, stored) => {
    if (!hasStories(state)) return next(state);
    const [stories, effects] = applyUnsentMarks(state.data.stories, stored);
    return pair({...state, data: {...state.data, stories}}, effects);
  },

  openedStoriesRead: (state, {item}) => {
    const storedIds = z.readJSON(z.array(z.string()), item) ?? [];
    const allOpenedIds = [...new Set([...storedIds, ...state.data.openedStoryIds])].slice(
      -MAX_OPENED_STORIES,
    );
    return pair(
      withOpened(state, allOpenedIds),
      state.data.openedStoryIds.every(id => storedIds.includes(id))
        ? none()
        : makeSetItemEffect({key: OPENED_KEY, item: stringifyJSON(allOpenedIds), canWait: true}),
    );
  },

  previewStoriesViewed: (state, _, {flags: {tags: _tags, ...source}}) =>
    hasStories(state) && !state.data.isViewReported
      ? pair(
          {...state, data: {...state.data, isViewReported: true}},
          publicAnalyticsApi.trackEvent({
            eventName: 'Stories Viewed',
            eventData: {...source, count: state.data.stories.length},
          }),
        )
      : next(state),

  coverPressed: (state, {storyId}, env) => {
    if (!hasStories(state)) return next(state);
    const {tags: _, ...source} = env.flags;
    const flags = {...source, storyId, stories: state.data.stories, rowId: env.id};
    return pair(state, makeNavigateEffect({name: STORY_READER, params: {flags}}));
  },

  storyOpened: (state, {storyId}) => {
    if (state.data.openedStoryIds.includes(storyId)) return next(state);
    return pair(
      withOpened(state, [...state.data.openedStoryIds, storyId]),
      // Other shelves may have stored more opened stories meanwhile.
      makeGetItemEffect({key: OPENED_KEY, resultMsgType: msgs.openedStoriesRead.type}),
    );
  },

  storyMarked: (state, {storyId, mark}) =>
    next(withStories(state, story => (story.id === storyId ? {...story, mark} : story))),
});
