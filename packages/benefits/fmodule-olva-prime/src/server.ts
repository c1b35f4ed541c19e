import * as z from '@lmco/core-schema';

const text = z.string();

const BlockSchema = z.object({title: text, subtitle: text, iconUrl: text, link: text});
export type Block = z.infer<typeof BlockSchema>;

export const OlvaPrimeModalHttpSchema = {
  key: 'OlvaPrimeModal',
  shape: z.object({
    title: text,
    subtitle: text,
    blocks: z.whatFits(BlockSchema),
  }),
};
export type ModalContent = z.infer<typeof OlvaPrimeModalHttpSchema.shape>;
