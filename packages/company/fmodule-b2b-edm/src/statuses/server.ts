import * as z from '@lmco/core-schema';

// An unknown state counts as `processing`, so that a branch with a new state isn't left out.
const RouteSchema = z.object({
  counterpartyId: z.string(),
  state: z.catch(z.enum(['connected', 'processing', 'declined', 'invitation_sent']), 'processing'),
  operator: z.object({id: z.string(), name: z.string(), accountLink: z.nullish(z.string())}),
});

export const RoutesResultSchema = {
  key: 'B2BEdmStatuses',
  shape: z.object({
    branches: z.validItems(
      z.object({
        name: z.string(),
        address: z.string(),
        /** Empty for sole proprietors. */
        kpp: z._default(z.string(), ''),
        connected: z.nullish(z.boolean()),
        state: z.catch(z.enum(['connected', 'sent', 'processing', 'declined', 'need_info']), 'processing'),
        routes: z.validItems(RouteSchema),
      }),
    ),
  }),
};
export type RoutesAnswer = z.infer<typeof RoutesResultSchema.shape>;
