import type {Effects, Env, Update} from '@lmco/core-runtime';
import {next, pair, parseJSON, stringifyJSON} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import {createKey, makeDeleteItemEffect, makeGetItemEffect} from '@lmco/core-storage';
import type {TrackedEvents} from './effects';
import {effects} from './effects';
import {msgs} from './messages';
import type {State} from './state';

/** Events of pushes that the native code has stored while the app wasn't running. */
export const ASYNC_STORAGE_KEYS = {
  UNHANDLED_EVENTS: createKey('unhandledPushEvents'),
  MINDBOX_UNHANDLED_EVENTS: createKey('unhandledMindboxEvents'),
} as const;

export const getUnhandledPushAnalyticsInitialEffects = (): Effects =>
  Object.values(ASYNC_STORAGE_KEYS).map(key =>
    makeGetItemEffect({key, resultMsgType: msgs.unhandledEventsReceived.type}),
  );

const readEvents = (text: string | null): readonly unknown[] => {
  const parsed = text === null ? undefined : parseJSON(text);
  return parsed?.ok && Array.isArray(parsed.success) ? parsed.success : [];
};

export const handleUnhandledEventsReceived = (
  state: State,
  {platform}: Pick<Env, 'platform'>,
  {item, key}: StoredText,
): Update<State> => {
  const events = readEvents(item);
  // On iOS, the push clients must be called at every start.
  if (events.length === 0 && platform !== 'ios') return next(state);
  return pair(
    state,
    effects.trackUnhandledRemoteMessages({
      data: stringifyJSON({events}),
      isMindboxMsg: key === ASYNC_STORAGE_KEYS.MINDBOX_UNHANDLED_EVENTS,
      resultMsg: msgs.unhandledEventsTrackFinish.type,
    }),
  );
};

/** Deletes the events that were passed on. The others stay for the next start. */
export const handleUnhandledEventsTrackFinish = (state: State, answer: TrackedEvents): Update<State> => {
  if (!answer.ok) return next(state);
  const {MINDBOX_UNHANDLED_EVENTS, UNHANDLED_EVENTS} = ASYNC_STORAGE_KEYS;
  const key = answer.success.isMindboxMsg ? MINDBOX_UNHANDLED_EVENTS : UNHANDLED_EVENTS;
  return pair(state, makeDeleteItemEffect({key}));
};
