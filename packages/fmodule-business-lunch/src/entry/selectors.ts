/*
 * Picks from the state what the shelf draws, leaving out the rest, such as the visible lunch.
 */
import type {BusinessLunch} from '../shared/records';
import type {State} from './state';

export type EntrypointView = {
  readonly businessLunches: readonly BusinessLunch[];
  readonly isOnScreen: boolean;
  readonly count: number;
};

/**
 * One shared object, so selecting again before Ready gives the same reference.
 */
const NOTHING: EntrypointView = {businessLunches: [], isOnScreen: false, count: 0};

export const selectEntrypoint = (state: State): EntrypointView => {
  if (state.type !== 'Ready') return NOTHING;
  const {businessLunches, isOnScreen, count} = state.data;
  return {businessLunches, isOnScreen, count};
};
