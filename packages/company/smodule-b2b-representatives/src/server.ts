import * as z from '@lmco/core-schema';
import type {PathEntry} from '@lmco/smodule-http';
import {Paths, withQuery} from '@lmco/smodule-http';
import {PER_PAGE_REPRESENTATIVES} from './ids';

export const RepresentativeSchema = z.object({
  id: z.number(),
  /** Number of the person in the staff list. */
  stfId: z.number(),
  userUuid: z.string(),
  main: z.boolean(),
  fullName: z.string(),
  email: z.catch(z.string(), ''),
  phone: z.catch(z.string(), ''),
});
export type Representative = z.infer<typeof RepresentativeSchema>;

export const RepresentativesPageHttpSchema = {
  key: 'B2BRepresentatives',
  // Not `validItems`: if a representative were left out, the main one could be taken for the last one.
  shape: z.object({
    data: z.array(RepresentativeSchema),
    totalPages: z.number(),
    currentPage: z.number(),
    nextPage: z.nullish(z.number()),
  }),
};
export type RepresentativesPage = z.infer<typeof RepresentativesPageHttpSchema.shape>;

export const representativesPath = (companyId: number, page: number, search: string): PathEntry =>
  withQuery(Paths.b2b.companiesMicroservice.Representatives(companyId), {
    page,
    perPage: PER_PAGE_REPRESENTATIVES,
    ...(search !== '' && {search}),
  });
