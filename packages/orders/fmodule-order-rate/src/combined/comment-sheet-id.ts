/** Under this id the sheet for a comment is opened and closed. */
export const getCommentSheetId = (instanceId: string): string => `${instanceId}/commentSheet`;
