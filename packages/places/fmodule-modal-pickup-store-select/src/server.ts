import * as z from '@lmco/core-schema';
import {MetaSchema} from '@lmco/core-utils';
import {StoreDTOSchema} from '@lmco/smodule-stores';

export const PickupStoresResponseSchema = z.object({stores: z.validItems(StoreDTOSchema), meta: MetaSchema});
export type PickupStoresAnswer = z.infer<typeof PickupStoresResponseSchema>;

export const PickupStoresHttpSchema = {key: 'PickupStoresResponse', shape: PickupStoresResponseSchema};
