import * as z from '@lmco/core-schema';
import {JobFilterSchema} from '@lmco/fmodule-store-filtered-screen';

export const JobCarouselDTOSchema = z.object({data: z.object({jobFilters: z.validItems(JobFilterSchema)})});
export type JobCarouselDTO = z.infer<typeof JobCarouselDTOSchema>;

export const JobCarouselHttpSchema = {key: 'SFS-JobCarousel', shape: JobCarouselDTOSchema};
