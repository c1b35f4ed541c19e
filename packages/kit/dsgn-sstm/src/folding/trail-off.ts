/** Ends a cut text with dots; they follow a word, not a comma. */
export const trailOff = (text: string) => `${text.replace(/[\s\p{P}]+$/u, '')}…`;
