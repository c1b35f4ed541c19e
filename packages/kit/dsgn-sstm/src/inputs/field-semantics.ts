/** Browsers tie a field to its message by these; phones don't know them and let them pass. */
export const getFieldSemantics = (isInvalid: boolean, messageId: string | undefined): object => ({
  'aria-invalid': isInvalid,
  'aria-describedby': messageId,
});
