import {describe, expect, expectTypeOf, it} from 'vitest';
import * as z from '../index';

const Store = z.object({
  id: z.number(),
  name: z.string(),
  kind: z.enum({Shop: 'shop', Cafe: 'cafe'}),
  phone: z.optional(z.string()),
  note: z.nullish(z.string()),
  tags: z._default(z.array(z.string()), []),
  rating: z.catch(z.nullable(z.number()), null),
});

describe('schemas', () => {
  it('gives a fitting value back as it is, with fields that it does not name', () => {
    const value = {id: 1, name: 'Пекарня', kind: 'shop', tags: ['хлеб'], rating: 4.5, extra: true};
    expect(z.parse(Store, value)).toBe(value);
    expectTypeOf<z.infer<typeof Store>>().toEqualTypeOf<{
      id: number;
      name: string;
      kind: 'shop' | 'cafe';
      tags: string[];
      rating: number | null;
      phone?: string | undefined;
      note?: string | null | undefined;
    }>();
  });

  it('fills what is missing and replaces what may be broken, without touching its input', () => {
    const value = Object.freeze({id: 1, name: 'Кафе', kind: 'cafe', rating: 'good'});
    expect(z.parse(Store, value)).toEqual({id: 1, name: 'Кафе', kind: 'cafe', rating: null, tags: []});
  });

  it('says where each fault is', () => {
    const result = z.safeParse(z.object({stores: z.array(Store)}), {
      stores: [{id: Number.NaN, kind: 'bar', phone: null, tags: {}}],
    });
    expect(result.error?.issues.map(issue => issue.path.join('.'))).toEqual([
      'stores.0.id',
      'stores.0.name',
      'stores.0.kind',
      'stores.0.phone',
      'stores.0.tags',
    ]);
  });

  it.each([
    [z.union([z.string(), z.object({a: z.number()})]), {a: 1}, true],
    [z.union([z.string(), z.object({a: z.number()})]), {a: 'x'}, false],
    [z.record(z.string(), z.number()), {a: 1}, true],
    [z.record(z.string(), z.number()), [1], false],
    [z.tuple([z.number(), z.number()]), [55.7], false],
    [z.string().check(z.regex(/^\d+$/)), '12a', false],
    [z.literal(null), undefined, false],
    [z.int(), 1.5, false],
  ])('case %#', (schema, value, fits) => {
    expect(z.safeParse(schema as z.Schema<unknown>, value).success).toBe(fits);
  });
});
