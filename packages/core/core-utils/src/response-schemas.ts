import * as z from '@lmco/core-schema';
import {toNotNaNNumberOr} from './numbers';

/** Some endpoints return a record directly, and others inside `data`. This accepts both. */
export const directlyOrInData = <Out>(schema: z.Schema<Out>): z.Schema<Out> =>
  z.union([z.mapped(z.object({data: schema}), ({data}) => data), schema]);

/** An id or a price. Some responses contain them as text. */
export const NumericSchema = new z.Schema<number>(
  (value, context) => {
    const parsed = typeof value === 'string' ? toNotNaNNumberOr(value, undefined) : value;
    if (!Number.isFinite(parsed)) context.fail('is no number');
    return parsed as number;
  },
  false,
  true,
);
