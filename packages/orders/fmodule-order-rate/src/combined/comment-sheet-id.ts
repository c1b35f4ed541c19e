/** Returns the ID by which the comment sheet is opened and closed. */
export const getCommentSheetId = (instanceId: string): string => `${instanceId}/commentSheet`;
