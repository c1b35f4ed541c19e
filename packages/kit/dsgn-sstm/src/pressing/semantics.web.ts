import type {FocusEvent, KeyboardEvent} from 'react';
import type {Semantics} from './semantics.types';

/** The space bar presses real buttons by itself, and nothing else. */
const pressedBySpace = new Set(['checkbox', 'radio', 'switch', 'tab']);

/** One stop on the keyboard's way: the arrows lead from one to the next, and Tab past all of them. */
const groups: Readonly<Record<string, string>> = {radio: '[role="radiogroup"]', tab: '[role="tablist"]'};
const steps: Readonly<Record<string, 1 | -1>> = {ArrowRight: 1, ArrowDown: 1, ArrowLeft: -1, ArrowUp: -1};

const moveInGroup = (event: KeyboardEvent, role: string): void => {
  const step = steps[event.key];
  const group = (step || event.key === 'Tab') && event.currentTarget.closest<HTMLElement>(groups[role]!);
  if (!group) return;
  const members = [...group.querySelectorAll<HTMLElement>(`[role="${role}"][tabindex="0"]`)];
  const place = members.indexOf(event.currentTarget as HTMLElement);
  if (place < 0) return;
  if (step) {
    // The page would scroll.
    event.preventDefault();
    members.at((place + step) % members.length)!.focus();
    return;
  }
  // A group that scrolls would become a stop itself as soon as none of its members is one.
  const passed = [...members, ...(group.hasAttribute('tabindex') ? [] : [group])];
  for (const element of passed) element.tabIndex = -1;
  setTimeout(() => {
    for (const member of members) member.tabIndex = 0;
    if (passed.includes(group)) group.removeAttribute('tabindex');
  });
};

/** Only tabs and options can be selected: how readers are told of others that are chosen. */
const chosen: Readonly<Record<string, string>> = {button: 'aria-pressed', radio: 'aria-checked'};

/** Tab leads to the one that is chosen, as in the browser's own groups. A finger goes where it wants. */
const enterGroup = ({currentTarget, relatedTarget}: FocusEvent, role: string): void => {
  const group = currentTarget.closest(groups[role]!);
  if (!group || group.contains(relatedTarget) || !currentTarget.matches(':focus-visible')) return;
  const state = chosen[role] ?? 'aria-selected';
  if (currentTarget.getAttribute(state) === 'true') return;
  group.querySelector<HTMLElement>(`[role="${role}"][${state}="true"][tabindex="0"]`)?.focus();
};

export const semantics: Semantics = ({role, 'aria-selected': isSelected, onPress}) => ({
  ...(isSelected !== undefined && {[chosen[role ?? ''] ?? 'aria-selected']: isSelected}),
  ...(role && role in groups && {onFocus: (event: FocusEvent) => enterGroup(event, role)}),
  ...(pressedBySpace.has(role ?? '') && {
    onKeyDown: (event: KeyboardEvent) => {
      if (role && role in groups) moveInGroup(event, role);
      if (event.key !== ' ') return;
      event.preventDefault();
      if (!event.repeat) onPress?.(event as never);
    },
  }),
});
