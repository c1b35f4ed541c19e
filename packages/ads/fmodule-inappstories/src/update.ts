import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeUpdate, makeWhileAliveEffect, next, none, pair, stringifyJSON} from '@lmco/core-runtime';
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
import {takeUnsent} from './marks/unsent';
import type {Msg} from './messages';
import {msgs} from './messages';
import {MARKS_KEY, OPENED_KEY} from './opened';
import type {StoryDTO} from './server';
import {readStories, StoriesHttpSchema, storiesPath} from './server';
import type {State} from './state';
import {hasStories, isVisible} from './state';
import {chooseTags} from './tags';

type StoriesEnv = Env<StoriesFlags>;

const SOFTLY = {duration: 300, update: {type: 'easeInEaseOut'}} as const;

/** Number of opened stories to store. The server never has that many at the same time. */
const REMEMBERED = 100;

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
const leaveSoftly = (before: State, now: State): Update<State> =>
  pair(now, isVisible(before) && !isVisible(now) ? makeConfigureNextLayoutAnimationEffect(SOFTLY) : none());

export const init = (env: StoriesEnv): Update<State> => {
  const inAppStoryTags = chooseTags(env.flags, env.state.get(flagsModuleId)?.allFeatureFlagsGroups);
  const data = {inAppStoryTags, opened: []};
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
        resultMsg: msgs.customerKnown.type,
      }),
      publicApiUserInfo.unsubcribe({moduleID: env.id}),
    ),
  ]);
};

export const onDispose = (_state: State, env: StoriesEnv): Effects => publicHttpApi.abort(env.id);

const refresh = (state: State, env: StoriesEnv): Update<State> => {
  if (state.type === 'DISABLED') return next(state);
  // The current stories stay visible until there are newer ones.
  const asked: State = hasStories(state)
    ? {type: 'REFRESHING', data: state.data}
    : {type: 'LOADING', data: state.data};
  return pair(asked, load(asked, env));
};

const withOpened = (state: State, opened: readonly string[]): State =>
  ({...state, data: {...state.data, opened}}) as State;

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
  customerKnown: (state, _, env) =>
    pair(state, makeInitEffect({userState: getUserInfoFromEnv(env), tags: state.data.inAppStoryTags})),

  contentLoadResult: (state, response) => {
    const answer = readAnswer(response);
    const {inAppStoryTags, opened} = state.data;
    const known = hasStories(state) ? state.data : undefined;
    if (!answer.ok)
      return leaveSoftly(
        state,
        known ? {type: 'READY', data: known} : {type: 'LOADING_FAILED', data: {inAppStoryTags, opened}},
      );
    const stories = readStories(answer.success);
    const [ready, effects] = leaveSoftly(state, {
      type: 'READY',
      data: {inAppStoryTags, opened, stories, isSeen: known?.isSeen ?? false},
    });
    return pair(ready, [effects, makeGetItemEffect({key: MARKS_KEY, resultMsgType: msgs.marksRead.type})]);
  },
  marksRead: (state, stored) => {
    if (!hasStories(state)) return next(state);
    const [stories, effects] = takeUnsent(state.data.stories, stored);
    return pair({...state, data: {...state.data, stories}}, effects);
  },

  openedStoriesRead: (state, {item}) => {
    const stored = z.readJSON(z.array(z.string()), item) ?? [];
    const opened = [...new Set([...stored, ...state.data.opened])].slice(-REMEMBERED);
    return pair(
      withOpened(state, opened),
      state.data.opened.every(id => stored.includes(id))
        ? none()
        : makeSetItemEffect({key: OPENED_KEY, item: stringifyJSON(opened), canWait: true}),
    );
  },

  previewStoriesViewed: (state, _, {flags: {tags: _tags, ...source}}) =>
    hasStories(state) && !state.data.isSeen
      ? pair(
          {...state, data: {...state.data, isSeen: true}},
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
    if (state.data.opened.includes(storyId)) return next(state);
    return pair(
      withOpened(state, [...state.data.opened, storyId]),
      // Other shelves may have stored more opened stories meanwhile.
      makeGetItemEffect({key: OPENED_KEY, resultMsgType: msgs.openedStoriesRead.type}),
    );
  },

  storyMarked: (state, {storyId, mark}) =>
    next(withStories(state, story => (story.id === storyId ? {...story, mark} : story))),
});
