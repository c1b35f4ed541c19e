/** A text of the service without the marks of what is bold: for readers, and where all of it looks alike. */
export const toPlainText = (text: string): string => text.replaceAll('**', '');
