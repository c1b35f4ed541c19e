import * as z from '@lmco/core-schema';

const text = z.string();

const BlockSchema = z.object({
  title: text,
  subtitle: text,
  iconUrl: z.nullish(text),
  /** It is about bonuses: their mark stands in place of a picture. */
  isBonuses: z.optional(z.boolean()),
  link: text,
});
export type Block = z.infer<typeof BlockSchema>;

export const OlvaPrimeModalHttpSchema = {
  key: 'OlvaPrimeModal',
  shape: z.object({
    title: text,
    subtitle: text,
    blocks: z.whatFits(BlockSchema),
    /** The customer's own subscription: until when it runs, what it costs, what it has brought. */
    terms: z.optional(z.whatFits(z.object({title: text, text}))),
  }),
};
export type ModalContent = z.infer<typeof OlvaPrimeModalHttpSchema.shape>;
