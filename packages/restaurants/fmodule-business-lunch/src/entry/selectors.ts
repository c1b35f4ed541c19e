import type {BusinessLunch} from '../shared/records';
import type {State} from './state';

export type EntrypointView = {
  /** Whether there is no response yet. */
  readonly isLoading: boolean;
  readonly businessLunches: readonly BusinessLunch[];
  readonly isOnScreen: boolean;
  readonly count: number;
};

const INITIAL_VIEW: EntrypointView = {isLoading: true, businessLunches: [], isOnScreen: false, count: 0};

export const selectEntrypoint = (state: State): EntrypointView => {
  if (state.type !== 'Ready') return INITIAL_VIEW;
  const {businessLunches, isOnScreen, count} = state.data;
  return {isLoading: false, businessLunches, isOnScreen, count};
};
