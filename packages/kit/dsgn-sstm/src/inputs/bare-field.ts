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
