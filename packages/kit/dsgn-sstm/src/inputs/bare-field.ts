/** The platform's field without any look of its own: the box around it shows the focus. */
export const bareField = {
  minWidth: 0,
  borderWidth: 0,
  outlineWidth: 0,
  // A browser's own ring has no width to take away.
  outlineStyle: 'solid',
  // Browsers cut a long hint in the middle of a letter.
  textOverflow: 'ellipsis',
} as const;
