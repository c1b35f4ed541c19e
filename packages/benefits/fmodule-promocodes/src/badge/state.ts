import type {CountInvoker} from './messages';

export type BadgeState =
  | {readonly type: 'Loading'; readonly invokers: readonly CountInvoker[]}
  | {readonly type: 'Ready' | 'Refreshing'; readonly count: number}
  | {readonly type: 'Error'};

export const selectorBadge = (state: BadgeState): number | null => ('count' in state ? state.count : null);
