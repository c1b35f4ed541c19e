import type {TrackedEvent} from './messages';
import type {SessionContextState} from './session';

/** Data about the customer and the device that is sent with the events. */
export type Traits = Readonly<Record<string, string | number | boolean | null | undefined>>;

export const StateType = {INITIAL: 'INITIAL', NOT_READY: 'NOT_READY', READY: 'READY'} as const;

type InitialData = {
  /** Events that were recorded before they could be sent. */
  readonly pendingEvents: readonly TrackedEvent[];
  readonly screenName?: string;
};

type StartedData = InitialData & {
  readonly traits: Traits;
  readonly sessionContext: SessionContextState;
  readonly params: {
    readonly analyticsKey: string;
    readonly analyticsURL: string;
    readonly isCustomAnalyticsUrl: boolean;
  };
};

export type InitialState = {readonly type: 'INITIAL'; readonly data: InitialData};
export type NotReadyState = {readonly type: 'NOT_READY'; readonly data: StartedData};
export type ReadyState = {
  readonly type: 'READY';
  readonly data: StartedData & {readonly anonymousId: string};
};
export type State = InitialState | NotReadyState | ReadyState;

export const isReady = (state: State): state is ReadyState => state.type === StateType.READY;

export const getAnonymousIdSelector = (state: State): string =>
  isReady(state) ? state.data.anonymousId : '';

export const getTraitsSelector = (state: State): Traits | null =>
  state.type === StateType.INITIAL ? null : state.data.traits;
