import * as z from '@lmco/core-schema';

export const AttachSchema = {
  key: 'OlvaAttachment',
  /** A text asks the customer to confirm something first; without one the bank's id is attached. */
  shape: z.object({text: z.optional(z.string())}),
};
export type AttachAnswer = z.infer<typeof AttachSchema.shape>;
