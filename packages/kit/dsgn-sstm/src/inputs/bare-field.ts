/** Resets the native input's own look. The box around it shows the focus. */
export const bareField = {
  minWidth: 0,
  borderWidth: 0,
  outlineWidth: 0,
  // The browser's default focus ring ignores `outlineWidth`, so it needs a style that has a width.
  outlineStyle: 'solid',
  // Otherwise browsers cut off a long placeholder in the middle of a letter.
  textOverflow: 'ellipsis',
} as const;

/**
 * For a multiline input that grows with its text. If it could scroll by itself, iOS wouldn't scroll the screen to the
 * cursor, and the keyboard would cover it.
 */
export const growingField = {scrollEnabled: false} as const;
