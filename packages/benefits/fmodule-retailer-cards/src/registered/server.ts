import * as z from '@lmco/core-schema';

export const RegisteredCardHttpSchema = {
  key: 'RegisteredRetailerCard',
  shape: z.object({
    title: z.string(),
    description: z.string(),
    image: z.string(),
    buttonTitle: z.string(),
  }),
};
export type RegisteredCard = z.infer<typeof RegisteredCardHttpSchema.shape>;
