import * as z from '@lmco/core-schema';
import {QuickFilterSchema} from '@lmco/fmodule-store-filtered-screen';

export const QuickFiltersResonseSchemaDTO = z.object({
  data: z.object({quickFilters: z.validItems(QuickFilterSchema)}),
});
export type QuickFiltersResponse = z.infer<typeof QuickFiltersResonseSchemaDTO>;

export const QuickFiltersHttpSchema = {key: 'SFS-QuickFilters', shape: QuickFiltersResonseSchemaDTO};
