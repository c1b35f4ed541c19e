import type {Env, ModuleHandle, Spawned} from '@lmco/core-runtime';
import {getSupervisor, makeDelayedDispatchEffect, makeDispatchEffect} from '@lmco/core-runtime';
import {instanceModuleId, moduleId} from './ids';
import type {AnalyticsEvent, Msg} from './messages';
import {makeResetAnalyticsMsg, makeTrackEventMsg, makeUpdateTraitsMsg} from './messages';
import type {State, Traits} from './state';
import {getAnonymousIdSelector} from './state';

export const publicAnalyticsApi = {
  /** Records an event, after `delay` milliseconds when given. */
  trackEvent: ({eventName, eventData, delay}: AnalyticsEvent & {readonly delay?: number}) => {
    const msg = makeTrackEventMsg(eventName, eventData);
    return delay
      ? makeDelayedDispatchEffect(msg, instanceModuleId, {timeMs: delay})
      : makeDispatchEffect(msg, instanceModuleId);
  },
  updateTraits: (traits: Traits) => makeDispatchEffect(makeUpdateTraitsMsg(traits), instanceModuleId),
  reset: () => makeDispatchEffect(makeResetAnalyticsMsg(), instanceModuleId),
  /** Empty as long as there is none. */
  getAnonymousId: (env: Pick<Env, 'state'>): string => {
    const state = env.state.get(instanceModuleId);
    return state === undefined ? '' : getAnonymousIdSelector(state);
  },
};

/** For features that write down which data goes with which of their events. */
export const typedTrackEvent = <Event extends AnalyticsEvent>(event: Event) =>
  publicAnalyticsApi.trackEvent(event);

export const spawnAnalyticsModule = (): Spawned<State, Msg> =>
  getSupervisor().spawn(moduleId) as Spawned<State, Msg>;

export const getAnalyticsModule = (): ModuleHandle<State, Msg> | undefined =>
  getSupervisor().getModule<State, Msg>(instanceModuleId);
