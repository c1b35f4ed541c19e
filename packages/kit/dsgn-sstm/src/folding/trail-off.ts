/** Adds an ellipsis to a cut text, after removing any punctuation at its end. */
export const trailOff = (text: string) => `${text.replace(/[\s\p{P}]+$/u, '')}…`;
