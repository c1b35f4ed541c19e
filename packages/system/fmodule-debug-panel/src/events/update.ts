import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {format} from '@lmco/core-utils';
import {makeCopyToClipboardEffect} from '@lmco/effects-device';
import {
  EFeatureFlagState,
  instanceModuleId as flagsModuleId,
  IN_APP_ANALYTICS_EVENT_TRACKING,
} from '@lmco/smodule-feature-flags';
import {redact} from '@lmco/smodule-monitoring';
import type {Msg} from './messages';
import type {State} from './state';
import {EVENT_LIMIT, makeIdleState, updateState} from './state';

export const init = (env: Env): Update<State> => {
  const flags = env.state.get(flagsModuleId)?.allFeatureFlagsGroups;
  const flag = flags?.[IN_APP_ANALYTICS_EVENT_TRACKING.name];
  return next(makeIdleState(flag?.params.featureState === EFeatureFlagState.ENABLED, ''));
};

export const update = makeUpdate<State, Msg>({
  TRACK_ANALYTICS_EVENT: (state, {eventName, eventData = {}, time}, env) => {
    const event = {
      id: env.randomUuid,
      eventName,
      date: format(time ?? env.currentTime, 'HH:mm:ss'),
      eventData: redact(eventData),
    };
    return next(
      updateState(state, {
        // Events arrive here only if the flag is enabled.
        isEventTrackingEnabled: true,
        analyticEvents: [event, ...state.data.analyticEvents.slice(0, EVENT_LIMIT - 1)],
      }),
    );
  },
  ENABLE_TOOL: state => next(updateState(state, {isEnabled: !state.data.isEnabled, isMinimized: false})),
  TOGGLE_MINIMIZE: state => next(updateState(state, {isMinimized: !state.data.isMinimized})),
  CLEAR: state => next(updateState(state, {analyticEvents: [], selectedEventId: null, isExpanded: false})),
  OPEN_ANALYTICS_EVENT: (state, selectedEventId) =>
    next(updateState(state, {selectedEventId, isExpanded: true})),
  CLOSE_ANALYTICS_EVENT: state => next(updateState(state, {selectedEventId: null, isExpanded: false})),
  SET_POSITION: (state, position) => next(updateState(state, {position})),
  TOGGLE_SEARCH: state =>
    next(updateState(state, {isSearchEnabled: !state.data.isSearchEnabled, searchText: ''})),
  CHANGE_SEARCH_TEXT: (state, searchText) => next(updateState(state, {searchText})),
  COPY_EVENT_DATA: (state, data) => pair(state, makeCopyToClipboardEffect(JSON.stringify(data, null, 2))),
});
