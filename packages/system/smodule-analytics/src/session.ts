import type {Env, MessageOf, Update} from '@lmco/core-runtime';
import {m, next, pair, stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import type {StoredText} from '@lmco/core-storage';
import {makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';

// Analytics sessions. A session lasts until there is a long pause between two events, even if the app
// restarts.

export const SESSION_CONTEXT_STORE = 'sessionAnalyticsStore';
const MAX_PAUSE_MS = 30 * 60_000;

export const EState = {
  NOT_READY: '@shared-analytics/SESSION_CONTEXT_NOT_READY',
  READY: '@shared-analytics/SESSION_CONTEXT_READY',
} as const;

/** `timestamp` is the time of the last event. */
type Session = {readonly uuid: string; readonly timestamp: number};
export type SessionContextState = {
  readonly type: (typeof EState)[keyof typeof EState];
  readonly data: Session;
};

const msgs = m.messages(
  {INIT_SESSION_CONTEXT: m.payload<StoredText>(), UPDATE_SESSION_CONTEXT: m.payload('void')},
  '@shared-analytics',
);
export type SessionContextMsg = MessageOf<typeof msgs>;

export const ESessionContextMsg = {
  INIT_SESSION_CONTEXT: msgs.INIT_SESSION_CONTEXT.type,
  UPDATE_SESSION_CONTEXT: msgs.UPDATE_SESSION_CONTEXT.type,
} as const;
export const makeUpdateSessionContextMsg = () => msgs.UPDATE_SESSION_CONTEXT();

export const makeReadySessionContextState = (uuid: string, timestamp: number): SessionContextState => ({
  type: EState.READY,
  data: {uuid, timestamp},
});

let notReady: SessionContextState | undefined;

export const makeNotReadySessionContextState = (): SessionContextState => {
  notReady ??= {type: EState.NOT_READY, data: {uuid: '', timestamp: Date.now()}};
  return notReady;
};

const StoredSession = z.object({uuid: z.string(), timestamp: z.number()});

/** An invalid entry counts as missing. */
const parseStoredSession = (item: string | null): Session | undefined => z.readJSON(StoredSession, item);

type SessionEnv = Pick<Env, 'currentTime' | 'randomUuid'>;

const continueOrStartSession = (
  {data}: SessionContextState,
  env: SessionEnv,
): Update<SessionContextState> => {
  const now = env.currentTime;
  const canContinue = data.uuid !== '' && now - data.timestamp <= MAX_PAUSE_MS;
  const state = makeReadySessionContextState(canContinue ? data.uuid : env.randomUuid, now);
  const item = stringifyJSON(state.data);
  return pair(state, makeSetItemEffect({key: SESSION_CONTEXT_STORE, item, canWait: true}));
};

export const initSessionContext = (): Update<SessionContextState> =>
  pair(
    makeNotReadySessionContextState(),
    makeGetItemEffect({key: SESSION_CONTEXT_STORE, resultMsgType: ESessionContextMsg.INIT_SESSION_CONTEXT}),
  );

export const updateSessionContext = (
  state: SessionContextState,
  msg: SessionContextMsg,
  env: SessionEnv,
): Update<SessionContextState> => {
  if (msg.type === ESessionContextMsg.UPDATE_SESSION_CONTEXT) return continueOrStartSession(state, env);
  if (msg.type !== ESessionContextMsg.INIT_SESSION_CONTEXT) return next(state);
  const stored = parseStoredSession(msg.data.item);
  // The next event checks whether the session has ended.
  return stored
    ? next(makeReadySessionContextState(stored.uuid, stored.timestamp))
    : continueOrStartSession(state, env);
};
