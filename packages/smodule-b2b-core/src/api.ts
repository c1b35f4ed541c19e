/*
 * Describes how others deal with the business accounts module: which events they can subscribe to
 * and how they read the selected company. Subscriptions are messages sent to the module's id, and
 * the reads go straight to its public state, giving null when there is none.
 */
import type {Env, StateProvider} from '@lmco/core-runtime';
import {genModuleId, m, makeDispatchEffect} from '@lmco/core-runtime';

export const EventType = {COMPANY_CHANGED: 'COMPANY_CHANGED', COMPANY_LOADED: 'COMPANY_LOADED'} as const;
type Event = (typeof EventType)[keyof typeof EventType];

export type PublicState = {readonly selectedCompanyId: number | null};

const msgs = m.messages({
  subscribe: m.payload<{readonly event: Event; readonly moduleId: string; readonly resultMsg: string}>(),
  unsubscribe: m.payload<{readonly event: Event; readonly moduleId: string}>(),
});

// Awaits its feature: the business accounts. Until they run everybody buys for themselves.
export const instanceModuleId = genModuleId<unknown, PublicState>('b2b-core', 'smodule');

export const publicB2BCoreApi = {
  subscribe: (event: Event, moduleId: string, resultMsg: string) =>
    makeDispatchEffect(msgs.subscribe({event, moduleId, resultMsg}), instanceModuleId),
  // A subscription is named by event and module id together, so a module that follows both events
  // has to unsubscribe from each.
  unsubscribe: (event: Event, moduleId: string) =>
    makeDispatchEffect(msgs.unsubscribe({event, moduleId}), instanceModuleId),
};

/** Nothing, or 0, when the customer buys for themselves. */
export const getSelectedCompanyIdFromEnv = (env: Pick<Env, 'state'>): number | null =>
  env.state.get(instanceModuleId)?.selectedCompanyId ?? null;

/**
 * Only null and undefined turn into null here. A stored 0 comes back as 0, so callers must treat
 * both as no company.
 */
export const getSelectedCompanyIdFromStateProvider = (provider: StateProvider): number | null =>
  provider.getStateForId(instanceModuleId)?.get()?.selectedCompanyId ?? null;
