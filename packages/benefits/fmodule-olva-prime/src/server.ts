import * as z from '@lmco/core-schema';

const text = z.string();

const BlockSchema = z.object({
  title: text,
  subtitle: text,
  iconUrl: z.nullish(text),
  /** The benefit is about bonuses, so their icon replaces the picture. */
  isBonuses: z.optional(z.boolean()),
  link: text,
});
export type Block = z.infer<typeof BlockSchema>;

export const OlvaPrimeModalHttpSchema = {
  key: 'OlvaPrimeModal',
  shape: z.object({
    title: text,
    subtitle: text,
    blocks: z.validItems(BlockSchema),
    /** Details of the customer's subscription: until when it runs, its price, and what it has saved. */
    terms: z.optional(z.validItems(z.object({title: text, text}))),
  }),
};
export type ModalContent = z.infer<typeof OlvaPrimeModalHttpSchema.shape>;
