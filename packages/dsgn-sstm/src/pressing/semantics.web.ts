import type {KeyboardEvent} from 'react';
import type {Semantics} from './semantics.types';

const switched = new Set(['checkbox', 'radio', 'switch']);

export const semantics: Semantics = ({role, 'aria-selected': isSelected, onPress}) => ({
  // Only tabs and options can be selected; a chosen button is a pressed one.
  ...(isSelected !== undefined && {[role === 'button' ? 'aria-pressed' : 'aria-selected']: isSelected}),
  // The space bar presses real buttons by itself, and nothing else.
  ...(switched.has(role ?? '') && {
    onKeyDown: (event: KeyboardEvent) => {
      if (event.key !== ' ') return;
      event.preventDefault();
      if (!event.repeat) onPress?.(event as never);
    },
  }),
});
