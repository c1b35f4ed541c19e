import * as z from '@lmco/core-schema';
import {directlyOrInData} from '@lmco/core-utils';

/** The keyboard for the card number. Some numbers contain letters. */
export const EAddRetailerCardKeyboardType = {DEFAULT: 'default', NUMBER_PAD: 'number-pad'} as const;

export const ProgrammeInfoHttpSchema = {
  key: 'RetailerCardInfo',
  shape: directlyOrInData(
    z.object({
      title: z.string(),
      description: z.string(),
      image: z.string(),
      /** May contain links: "Прочтите [link=https://…]правила[/link]". */
      hints: z.optional(z.validItems(z.string())),
      keyboardType: z.catch(z.enum(EAddRetailerCardKeyboardType), EAddRetailerCardKeyboardType.NUMBER_PAD),
      addCardButton: z.object({title: z.string()}),
      feedbacks: z.object({deleteCardSuccess: z.string(), addCardSuccess: z.optional(z.string())}),
    }),
  ),
};
export type ProgrammeInfo = z.infer<typeof ProgrammeInfoHttpSchema.shape>;
