import * as z from '@lmco/core-schema';

export type SubscriptionKind = 'prime_basic' | 'prime_plus' | 'prime_family' | 'prime_youth';

/** The service writes tiers in either case. */
const SubscriptionKindSchema = z.string().check(z.regex(/^prime_(basic|plus|family|youth)$/i));

export const OlvaPrimeSubscriptionHttpSchema = {
  key: 'FetchPrimeInfo',
  shape: z.object({
    data: z.object({
      /** Where the customer manages the subscription. */
      controlLink: z.string(),
      /** One is paid for, on whatever phone, and hasn't begun yet. */
      isAwaited: z.optional(z.boolean()),
      /** Only those who have one: nobody is offered a second. */
      subscription: z.vital(
        z.optional(
          z.object({
            kind: z.optional(SubscriptionKindSchema),
            startAt: z.optional(z.string()),
            expiresAt: z.optional(z.string()),
            expirationSubtitle: z.optional(z.string()),
          }),
        ),
      ),
    }),
  }),
};
export type OlvaPrimeSubscriptionAnswer = z.infer<typeof OlvaPrimeSubscriptionHttpSchema.shape>;
