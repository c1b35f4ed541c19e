import * as z from '@lmco/core-schema';

const ReplacementPolicySchema = z.object({id: z.number(), description: z.string()});

export const ReplacementPolicyResponseHttpSchema = {
  key: 'GetReplacementPolicies',
  shape: z.object({replacementPolicies: z.validItems(ReplacementPolicySchema)}),
};

/** What to do if a product is sold out. */
export type ReplacementPolicy = z.infer<typeof ReplacementPolicySchema>;
export type PoliciesAnswer = z.infer<typeof ReplacementPolicyResponseHttpSchema.shape>;
