import type {Env, MessageOf, StateProvider} from '@lmco/core-runtime';
import {m, singleModule} from '@lmco/core-runtime';

export const EventType = {COMPANY_CHANGED: 'COMPANY_CHANGED', COMPANY_LOADED: 'COMPANY_LOADED'} as const;
type Event = (typeof EventType)[keyof typeof EventType];

export type PublicState = {readonly selectedCompanyId: number | null; readonly isUserHasCompanies?: boolean};

const msgs = m.messages({
  subscribe: m.payload<{readonly event: Event; readonly moduleId: string; readonly resultMsg: string}>(),
  unsubscribe: m.payload<{readonly event: Event; readonly moduleId: string}>(),
});

// Awaits its feature: smodule-b2b-core itself. Until it runs everybody buys for themselves.
const b2bCore = singleModule<MessageOf<typeof msgs>, PublicState>('b2b-core', 'smodule');
export const instanceModuleId = b2bCore.id;

export const publicB2BCoreApi = {
  subscribe: (event: Event, moduleId: string, resultMsg: string) =>
    b2bCore.send(msgs.subscribe({event, moduleId, resultMsg})),
  unsubscribe: (event: Event, moduleId: string) => b2bCore.send(msgs.unsubscribe({event, moduleId})),
};

/** Nothing, or 0, when the customer buys for themselves. */
export const getSelectedCompanyIdFromEnv = (env: Pick<Env, 'state'>): number | null =>
  b2bCore.read(env)?.selectedCompanyId ?? null;

export const getSelectedCompanyIdFromStateProvider = (provider: StateProvider): number | null =>
  b2bCore.read(provider)?.selectedCompanyId ?? null;

/** Whether the customer belongs to a company, selected or not. */
export const getUserHasCompaniesFromEnv = (env: Pick<Env, 'state'>): boolean =>
  b2bCore.read(env)?.isUserHasCompanies ?? false;
