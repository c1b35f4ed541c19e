import * as z from '@lmco/core-schema';
import {directlyOrInData} from '@lmco/core-utils';

export const RegisteredCardHttpSchema = {
  key: 'RegisteredRetailerCard',
  shape: directlyOrInData(
    z.object({
      title: z.string(),
      description: z.string(),
      image: z.string(),
      buttonTitle: z.string(),
    }),
  ),
};
export type RegisteredCard = z.infer<typeof RegisteredCardHttpSchema.shape>;
