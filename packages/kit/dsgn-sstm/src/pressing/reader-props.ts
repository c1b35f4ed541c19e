import type {AccessibilityProps} from 'react-native';

export type ReaderProps = Pick<
  AccessibilityProps,
  'accessible' | 'accessibilityRole' | 'accessibilityLabel' | 'accessibilityState' | 'accessibilityValue'
>;

/** If a card is read as one element, its buttons can be hidden from screen readers and the keyboard. */
const hidden = {accessible: false, 'aria-hidden': true, tabIndex: -1} as const;

/** Converts React Native's accessibility props to ARIA props, which work on phones and in browsers. */
export const getReaderProps = ({
  accessible,
  accessibilityRole,
  accessibilityLabel,
  accessibilityState: {disabled, selected, checked, expanded} = {},
  accessibilityValue: {min, max, now} = {},
}: ReaderProps) => ({
  ...(accessibilityRole && {accessibilityRole}),
  ...(accessibilityLabel !== undefined && {'aria-label': accessibilityLabel}),
  ...(disabled !== undefined && {'aria-disabled': disabled}),
  ...(selected !== undefined && {'aria-selected': selected}),
  ...(checked !== undefined && {'aria-checked': checked}),
  ...(expanded !== undefined && {'aria-expanded': expanded}),
  ...(now !== undefined && {'aria-valuemin': min, 'aria-valuemax': max, 'aria-valuenow': now}),
  ...(accessible === false && hidden),
});
