/** Adds an ellipsis to a cut text, after removing any punctuation at its end. */
export const addEllipsis = (text: string) => `${text.replace(/[\s\p{P}]+$/u, '')}…`;
