import type {FocusEvent, KeyboardEvent} from 'react';
import type {Semantics} from './semantics.types';

/** Browsers press only real buttons with the space bar, so these roles need a handler. */
const rolesPressedBySpace = new Set(['checkbox', 'radio', 'switch', 'tab']);

/** Each group is one stop for Tab. The arrow keys move between its members. */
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
    // Otherwise the page would scroll.
    event.preventDefault();
    members.at((place + step) % members.length)!.focus();
    return;
  }
  // Browsers make a scrollable group focusable if none of its members is, so it is skipped as well.
  const passed = [...members, ...(group.hasAttribute('tabindex') ? [] : [group])];
  for (const element of passed) element.tabIndex = -1;
  const restore = () => {
    for (const member of members) member.tabIndex = 0;
    if (passed.includes(group)) group.removeAttribute('tabindex');
  };
  // Not with a timer, which can end before Firefox moves the focus.
  event.currentTarget.addEventListener('blur', restore, {once: true});
};

/**
 * `aria-selected` is valid only for tabs and options. Other roles need another attribute for the same state.
 */
const chosen: Readonly<Record<string, string>> = {button: 'aria-pressed', radio: 'aria-checked'};

/**
 * Moves the keyboard's focus to the selected member, as in the browser's own groups. Touches aren't affected.
 */
const enterGroup = ({currentTarget, relatedTarget}: FocusEvent, role: string): void => {
  const group = currentTarget.closest(groups[role]!);
  if (!group || group.contains(relatedTarget) || !currentTarget.matches(':focus-visible')) return;
  const state = chosen[role] ?? 'aria-selected';
  if (currentTarget.getAttribute(state) === 'true') return;
  group.querySelector<HTMLElement>(`[role="${role}"][${state}="true"][tabindex="0"]`)?.focus();
};

export const getSemanticProps: Semantics = ({role, 'aria-selected': isSelected, onPress}) => ({
  ...(isSelected !== undefined && {[chosen[role ?? ''] ?? 'aria-selected']: isSelected}),
  ...(role && role in groups && {onFocus: (event: FocusEvent) => enterGroup(event, role)}),
  ...(rolesPressedBySpace.has(role ?? '') && {
    onKeyDown: (event: KeyboardEvent) => {
      if (role && role in groups) moveInGroup(event, role);
      if (event.key !== ' ') return;
      event.preventDefault();
      if (!event.repeat) onPress?.(event as never);
    },
  }),
});
