import {genModuleId, m, makeDispatchEffect} from '@lmco/core-runtime';

type TrackedEvent = {
  readonly eventName: string;
  readonly eventData?: Readonly<Record<string, unknown>>;
};

const msgs = m.messages({TRACK_ANALYTICS_EVENT: m.payload<TrackedEvent>()});

// Awaits its feature: the list of events that testers watch. Until it runs nobody listens.
export const eventTrackerPublicApi = {
  trackAnalyticEvent: (event: TrackedEvent) =>
    makeDispatchEffect(msgs.TRACK_ANALYTICS_EVENT(event), genModuleId('event-tracking', 'smodule')),
};
