import * as z from '@lmco/core-schema';

export const StoresWithBrandZoneResponseSchema = {
  key: 'StoresWithBrandZone',
  shape: z.object({storesWithBrandZone: z.validItems(z.number())}),
};
export type StoresWithBrandZone = z.infer<typeof StoresWithBrandZoneResponseSchema.shape>;
