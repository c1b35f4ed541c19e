import type {AccessibilityProps} from 'react-native';

export type ReaderProps = Pick<
  AccessibilityProps,
  'accessible' | 'accessibilityRole' | 'accessibilityLabel' | 'accessibilityState'
>;

/** On a card that is read as one, a button can be kept from screen readers and from the keyboard's path. */
const hidden = {accessible: false, 'aria-hidden': true, tabIndex: -1} as const;

/** What screens say about a control, in the form that phones and browsers both know. */
export const getReaderProps = ({
  accessible,
  accessibilityRole,
  accessibilityLabel,
  accessibilityState: {disabled, selected, checked, expanded} = {},
}: ReaderProps) => ({
  ...(accessibilityRole && {accessibilityRole}),
  ...(accessibilityLabel !== undefined && {'aria-label': accessibilityLabel}),
  ...(disabled !== undefined && {'aria-disabled': disabled}),
  ...(selected !== undefined && {'aria-selected': selected}),
  ...(checked !== undefined && {'aria-checked': checked}),
  ...(expanded !== undefined && {'aria-expanded': expanded}),
  ...(accessible === false && hidden),
});
