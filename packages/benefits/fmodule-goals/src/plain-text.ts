/** Removes the marks for bold from a text of the server, for screen readers and places without bold text. */
export const removeBoldMarks = (text: string): string => text.replaceAll('**', '');
