import * as z from '@lmco/core-schema';

export type SubscriptionKind = 'prime_basic' | 'prime_plus' | 'prime_family' | 'prime_youth';

/** The server sends the tiers in upper or lower case. */
const SubscriptionKindSchema = z.string().check(z.regex(/^prime_(basic|plus|family|youth)$/i));

export const OlvaPrimeSubscriptionHttpSchema = {
  key: 'FetchPrimeInfo',
  shape: z.object({
    data: z.object({
      /** The page where the customer manages the subscription. */
      controlLink: z.string(),
      /** A subscription was paid for on any of the customer's phones, and hasn't started yet. */
      isAwaited: z.optional(z.boolean()),
      /**
       * Missing if the customer has no subscription. If it can't be read, the whole response fails, so that
       * no subscriber is offered a second one.
       */
      subscription: z.mustBeValid(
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
