import {untrack} from '@lmco/core-runtime';
import {getAnalyticsModule} from '../api';
import type {AnalyticsEvent} from '../messages';
import {makeResetAnalyticsMsg, makeTrackEventMsg, makeUpdateTraitsMsg} from '../messages';
import type {Traits} from '../state';
import {getAnonymousIdSelector, getTraitsSelector} from '../state';

export type TrackEvent = (eventName: string, eventData?: AnalyticsEvent['eventData']) => void;

/** The `analyticsClient` among the services of the core module, for code that returns no effects. */
export const createAnalyticsClient = () => {
  const handle = getAnalyticsModule();
  if (!handle) throw new Error('spawn for analytics was not called');
  const {state, syncDispatch, dispose} = handle;
  const setCommonParams = (params: Traits): void => syncDispatch(makeUpdateTraitsMsg(params));
  return {
    setCommonParams,
    setUserId: (userId: string | null): void => setCommonParams({userId}),
    getTraits: (): Traits | null => getTraitsSelector(untrack(state)),
    getAnonymousId: (): string => getAnonymousIdSelector(untrack(state)),
    trackEvent: ((eventName, eventData) =>
      syncDispatch(makeTrackEventMsg(eventName, eventData))) as TrackEvent,
    reset: (): void => syncDispatch(makeResetAnalyticsMsg()),
    dispose,
  };
};

export type AnalyticsClient = ReturnType<typeof createAnalyticsClient>;
