import * as z from '@lmco/core-schema';
import {expect, it} from 'vitest';
import {findMisspelt} from './spelling';

const schema = z.object({
  phone: z.string(),
  app_hash: z.optional(z.string()),
  deliveryWindow: z.optional(z.object({kind: z.string()})),
  items: z.optional(z.array(z.object({store_id: z.optional(z.number())}))),
});

it.each([
  [{phone: '1', app_hash: 'a', deliveryWindow: {kind: 'k'}, items: [{store_id: 1}]}, undefined],
  [{phone: '1', appHash: 'a'}, 'appHash'],
  [{phone: '1', delivery_window: {kind: 'k'}}, 'delivery_window'],
  [{phone: '1', items: [{store_id: 1}, {storeId: 2}]}, 'storeId'],
  // Routes ignore unknown fields.
  [{phone: '1', whatever: 1}, undefined],
  ['text', undefined],
  [undefined, undefined],
])('in %j, finds the misspelt field %s', (body, field) => expect(findMisspelt(schema, body)).toBe(field));
