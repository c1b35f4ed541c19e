import * as z from '@lmco/core-schema';

export const AttachSchema = {
  key: 'OlvaAttachment',
  /** If there is a text, the customer must confirm it first. Otherwise the bank's id is linked. */
  shape: z.object({text: z.mustBeValid(z.optional(z.string()))}),
};
export type AttachAnswer = z.infer<typeof AttachSchema.shape>;
