import * as z from '@lmco/core-schema';
import {StoreDTOSchema} from '@lmco/smodule-stores';

const RetailerListItemSchema = z.object({type: z.literal('StandardRetailer'), data: StoreDTOSchema});
export type RetailerListItem = z.infer<typeof RetailerListItemSchema>;

export const RetailerListHttpSchema = {
  key: 'SFS-RetailerList',
  shape: z.object({
    sections: z.validItems(RetailerListItemSchema),
    /** Missing on the last page. */
    nextPageToken: z.nullish(z.string()),
  }),
};
export type RetailerListPage = z.infer<typeof RetailerListHttpSchema.shape>;
