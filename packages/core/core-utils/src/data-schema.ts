import * as z from '@lmco/core-schema';

/** Some endpoints return a record directly, and others inside `data`. This accepts both. */
export const directlyOrInData = <Out>(schema: z.Schema<Out>): z.Schema<Out> =>
  z.union([z.mapped(z.object({data: schema}), ({data}) => data), schema]);
