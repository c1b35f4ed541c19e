/** Links an input to its error message in browsers. Phones ignore these attributes. */
export const getFieldSemantics = (isInvalid: boolean, messageId: string | undefined): object => ({
  'aria-invalid': isInvalid,
  'aria-describedby': messageId,
});
