import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {Position} from './state';

/** An event as the analytics module received it. */
export type TrackedEvent = {
  readonly eventName: string;
  readonly eventData?: Readonly<Record<string, unknown>>;
  /** When it happened, if not now. */
  readonly time?: number;
};

export const msgs = m.messages({
  TRACK_ANALYTICS_EVENT: m.payload<TrackedEvent>(),
  TOGGLE_MINIMIZE: m.payload('void'),
  CLEAR: m.payload('void'),
  ENABLE_TOOL: m.payload('void'),
  CLOSE_ANALYTICS_EVENT: m.payload('void'),
  OPEN_ANALYTICS_EVENT: m.payload<string>(),
  SET_POSITION: m.payload<Position>(),
  TOGGLE_SEARCH: m.payload('void'),
  CHANGE_SEARCH_TEXT: m.payload<string>(),
  COPY_EVENT_DATA: m.payload<unknown>(),
});
export type Msg = MessageOf<typeof msgs>;

export const MsgType = {
  TRACK_ANALYTICS_EVENT: msgs.TRACK_ANALYTICS_EVENT.type,
  TOGGLE_MINIMIZE: msgs.TOGGLE_MINIMIZE.type,
  CLEAR: msgs.CLEAR.type,
  TOGGLE_ENABLE_TOOL: msgs.ENABLE_TOOL.type,
  CLOSE_ANALYTICS_EVENT: msgs.CLOSE_ANALYTICS_EVENT.type,
  OPEN_ANALYTICS_EVENT: msgs.OPEN_ANALYTICS_EVENT.type,
  SET_POSITION: msgs.SET_POSITION.type,
  TOGGLE_SEARCH: msgs.TOGGLE_SEARCH.type,
  CHANGE_SEARCH_TEXT: msgs.CHANGE_SEARCH_TEXT.type,
  COPY_EVENT_DATA: msgs.COPY_EVENT_DATA.type,
} as const;

export const makeTrackAnalyticEventMsg = msgs.TRACK_ANALYTICS_EVENT;
export const toggleMinimize = msgs.TOGGLE_MINIMIZE();
export const clearMsg = msgs.CLEAR();
export const toggleEnableToolMsg = msgs.ENABLE_TOOL();
export const closeAnalyticsEventMsg = msgs.CLOSE_ANALYTICS_EVENT();
export const makeOpenAnalyticsEventMsg = msgs.OPEN_ANALYTICS_EVENT;
export const makeSetPositionMsg = msgs.SET_POSITION;
export const toggleSearchMsg = msgs.TOGGLE_SEARCH();
export const makeChangeSearchTextMsg = msgs.CHANGE_SEARCH_TEXT;
export const makeCopyEventDataMsg = msgs.COPY_EVENT_DATA;
