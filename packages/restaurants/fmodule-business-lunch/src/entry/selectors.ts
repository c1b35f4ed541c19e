import type {BusinessLunch} from '../shared/records';
import type {State} from './state';

export type EntrypointView = {
  /** Whether there is no response yet. */
  readonly isAwaited: boolean;
  readonly businessLunches: readonly BusinessLunch[];
  readonly isOnScreen: boolean;
  readonly count: number;
};

const NOTHING: EntrypointView = {isAwaited: true, businessLunches: [], isOnScreen: false, count: 0};

export const selectEntrypoint = (state: State): EntrypointView => {
  if (state.type !== 'Ready') return NOTHING;
  const {businessLunches, isOnScreen, count} = state.data;
  return {isAwaited: false, businessLunches, isOnScreen, count};
};
