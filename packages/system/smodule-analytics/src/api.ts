import type {Env} from '@lmco/core-runtime';
import {makeDelayedDispatchEffect} from '@lmco/core-runtime';
import {analytics, instanceModuleId} from './ids';
import type {AnalyticsEvent} from './messages';
import {makeResetAnalyticsMsg, makeTrackEventMsg, makeUpdateTraitsMsg} from './messages';
import type {Traits} from './state';
import {getAnonymousIdSelector} from './state';

export const publicAnalyticsApi = {
  /** Records an event, after `delay` milliseconds when given. */
  trackEvent: ({eventName, eventData, delay}: AnalyticsEvent & {readonly delay?: number}) => {
    const msg = makeTrackEventMsg(eventName, eventData);
    return delay ? makeDelayedDispatchEffect(msg, instanceModuleId, {timeMs: delay}) : analytics.send(msg);
  },
  updateTraits: (traits: Traits) => analytics.send(makeUpdateTraitsMsg(traits)),
  reset: () => analytics.send(makeResetAnalyticsMsg()),
  /** Returns an empty string until there is an id. */
  getAnonymousId: (env: Pick<Env, 'state'>): string => {
    const state = analytics.read(env);
    return state === undefined ? '' : getAnonymousIdSelector(state);
  },
};

/** For features that define the types of their events' data. */
export const typedTrackEvent = <Event extends AnalyticsEvent>(event: Event) =>
  publicAnalyticsApi.trackEvent(event);

export const spawnAnalyticsModule = analytics.spawn;

export const getAnalyticsModule = analytics.find;
