import * as z from '@lmco/core-schema';

export const SyncProfileWithSavingsResponseSchema = {
  key: 'SyncProfileWithSavings',
  shape: z.object({
    result: z.enum(['no_updates', 'updated_except_phone', 'updated_phone']),
    oruMigrationNotice: z.optional(z.string()),
    /** Phone number at the bank, if another profile already uses it. */
    phone: z.optional(z.string()),
  }),
};
export type SyncProfile = z.infer<typeof SyncProfileWithSavingsResponseSchema.shape>;

export const SyncRefusal = z.object({errorMessages: z.validItems(z.object({type: z.string()}))});
