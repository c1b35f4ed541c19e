import {readdirSync, readFileSync} from 'node:fs';
import path from 'node:path';
import * as z from '@lmco/core-schema';
import {expect, it, vi} from 'vitest';
import {root} from './run';

type Schema = z.Schema<unknown, boolean>;
type Spoilt = readonly (readonly [place: string, sample: unknown])[];
type Samples = {
  /** A value that matches the schema. */
  readonly whole: unknown;
  /** Copies of `whole`, each with one invalid record in one of its lists. */
  readonly damaged: Spoilt;
  /** Copies of `whole`, each with one optional field that is invalid, or with an unknown enum value. */
  readonly odd?: Spoilt;
  readonly isWord?: boolean;
};

const {notes, parts, getSamples, ODD} = vi.hoisted(() => {
  const notes = new WeakMap<Schema, () => Samples>();
  const texts =
    'текст 1234567890 2026-03-05T10:00:00Z https://torven.example 123e4567-e89b-12d3-a456-426614174000';
  const plain = [...texts.split(' '), 1, true, null];
  return {
    notes,
    /** Responses never contain a function, so it is invalid for every schema. */
    ODD: () => {},
    /** Schemas that are part of other schemas, not responses of their own. */
    parts: new WeakSet<Schema>(),
    getSamples: (schema: Schema): Samples =>
      notes.get(schema)?.() ?? {whole: plain.find(value => schema.safeParse(value).success), damaged: []},
  };
});

/** Schemas can't list their parts, so the mock records them when a schema is created. */
vi.mock('@lmco/core-schema', async importActual => {
  const actual = await importActual<typeof z>();

  const note = (schema: object, inner: readonly Schema[], make: () => Samples) => {
    for (const part of inner) parts.add(part);
    let made: Samples | undefined;
    notes.set(schema as Schema, () => (made ??= make()));
    return schema;
  };
  const around =
    (make: (inner: Schema, ...rest: never[]) => object) =>
    (inner: Schema, ...rest: never[]) =>
      note(make(inner, ...rest), [inner], () => getSamples(inner));
  const list = (make: (item: Schema) => object) => (item: Schema) =>
    note(make(item), [item], () => {
      const {whole, damaged, odd = []} = getSamples(item);
      // A recursive schema has no sample yet here, so its inner list is empty.
      if (whole === undefined) return {whole: [], damaged: []};
      const beside = ([name, sample]: Spoilt[number]) => [name, [whole, sample]] as const;
      return {
        whole: [whole, whole],
        damaged: [['', null] as const, ...damaged].map(beside),
        odd: odd.map(beside),
      };
    });
  const fields = (schema: object, shape: z.Shape) =>
    note(schema, Object.values(shape), () => {
      const all = Object.entries(shape).map(([key, field]) => ({key, ...getSamples(field)}));
      const whole = Object.fromEntries(all.map(({key, whole: value}) => [key, value]));
      const within = (key: string, spoilt: Spoilt) =>
        spoilt.map(([name, sample]) => [name ? `${key}.${name}` : key, {...whole, [key]: sample}] as const);
      return {
        whole,
        damaged: all.flatMap(({key, damaged}) => within(key, damaged)),
        odd: all.flatMap(({key, odd = [], isWord}) => [
          ...(shape[key]!.takesMissing
            ? within(key, [['', ODD]])
            : isWord
              ? within(key, [['', 'brand_new']])
              : []),
          ...within(key, odd),
        ]),
      };
    });
  const object = (shape: z.Shape) => fields(actual.object(shape), shape);

  return {
    ...actual,
    object,
    looseObject: object,
    extend: (base: z.ObjectSchema<z.Shape>, more: z.Shape) => object({...base.shape, ...more}),
    partial: (base: z.ObjectSchema<z.Shape>) => fields(actual.partial(base), base.shape),
    record: (key: z.Schema<string>, item: Schema) => fields(actual.record(key, item), {any: item}),
    array: list(actual.array),
    validItems: list(actual.validItems),
    tuple: (items: readonly Schema[]) =>
      note(actual.tuple(items), items, () => ({
        whole: items.map(item => getSamples(item).whole),
        damaged: [],
      })),
    union: (members: readonly Schema[]) =>
      note(actual.union(members), members, () => ({
        whole: getSamples(members[0]!).whole,
        damaged: members.flatMap(member => getSamples(member).damaged),
        odd: getSamples(members[0]!).odd,
      })),
    literal: (value: string) => note(actual.literal(value), [], () => ({whole: value, damaged: []})),
    enum: (values: Record<string, string>) =>
      note(actual.enum(values), [], () => ({whole: Object.values(values)[0], damaged: [], isWord: true})),
    optional: around(actual.optional),
    nullable: around(actual.nullable),
    nullish: around(actual.nullish),
    mapped: around(actual.mapped as never),
    _default: around(actual._default as never),
    mustBeValid: around(actual.mustBeValid as never),
    catch: around(actual.catch as never),
  };
});

const packages = path.join(root, 'packages');

/** Returns every schema of a response, with the name of its package. */
const findSchemas = async (): Promise<readonly (readonly [Schema, string])[]> => {
  const found = new Map<Schema, string>();
  for (const file of readdirSync(packages, {recursive: true, encoding: 'utf8'})) {
    if (!/^[^.]+\/src\/[^.]+\.ts$/.test(file)) continue;
    const isOfAnswers =
      file.endsWith('/server.ts') || readFileSync(path.join(packages, file), 'utf8').includes('shape: z.');
    if (!isOfAnswers) continue;
    const exported = (await import(path.join(packages, file))) as Record<string, {readonly shape?: unknown}>;
    for (const value of Object.values(exported)) {
      const schema = value instanceof z.Schema ? value : value?.shape;
      if (schema instanceof z.Schema) found.set(schema as Schema, file.split('/')[1]!);
    }
  }
  return [...found].filter(([schema]) => !parts.has(schema));
};

/** Lists that must fail as a whole if one item is invalid: the reason, and the package and path. */
const STRICT: Readonly<Record<string, RegExp>> = {
  'Without one of its lines a cart has a wrong sum': /^(cart-service data\.|smodule-share-cart )/,
  'So has an order': / order\.shipments(\.lineItems)?$|^fmodule-order-(assembly|repeat) /,
  'So has what is sold or paid in parts': /rates$|^fmodule-payment-schedule |^fmodule-business-lunch dishSet/,
  'Each tells whether one of the goods came into the cart': / data\.items$/,
  'Who moves to another address must hear of all that is lost': / losses|^smodule-address-losses /,
  'A dish can’t be ordered without a choice that it needs': /options$/,
  'A form can’t be answered without one of its questions': /^fmodule-ads-lead-form /,
  'Their places count: progress is told in levels': /^fmodule-cashback-ladder /,
  'Their places count: from the sender to the receiver': / data\.routePoints$/,
  'The main representative could pass for the last one': /^smodule-b2b-representatives /,
};

it('drops only the invalid record of a list in a response', async () => {
  const failing = new Set<string>();
  for (const [schema, name] of await findSchemas()) {
    const {whole, damaged} = getSamples(schema);
    expect(schema.safeParse(whole).error?.message, `a sample for ${name}`).toBeUndefined();
    for (const [list, sample] of damaged)
      if (!z.safeParseAnswer(schema, sample).success) failing.add(`${name} ${list}`);
  }
  const reasons = Object.values(STRICT);
  // To fix this, use `z.validItems`, or add a reason above.
  expect([...failing].filter(list => !reasons.some(lists => lists.test(list)))).toEqual([]);
  expect(reasons.filter(lists => ![...failing].some(list => lists.test(list)))).toEqual([]);
});

/** Packages of the screens that are necessary for an order. */
const PAGES =
  /^(cart-service|smodule-current-order|smodule-order-repository|smodule-stores|utils-restaurants|fmodule-product-screen) /;

/** Optional fields that must be valid all the same: the reason, and the field's name. */
const VITAL: Readonly<Record<string, RegExp>> = {
  'Sums hang on it': /(price|total|amount(Pickup)?|cost|discount|charge|loyalties|bank|variant)$/i,
  'Or how much is sold': /(weight|perPack|perOrder|perUnit|left|gift|options|product|lineItem)$/i,
  'The law asks for it': /(adult|alcohol|prescriptionDrug|requirements)$/i,
  'Or it says where the order goes, and how it is paid':
    /(address|payment|isFinalizationNeeded|paymentTool)$/i,
  'Or whether there is an order':
    /(deliveryConditions|disabledBySurge|checkout|isDigital|\bid|retailerId|storeId)$/i,
};

it('shows a screen even if an unimportant field is invalid', async () => {
  const failing = new Set<string>();
  for (const [schema, name] of await findSchemas())
    for (const [field, sample] of PAGES.test(`${name} `) ? (getSamples(schema).odd ?? []) : [])
      if (!z.safeParseAnswer(schema, sample).success) failing.add(`${name} ${field}`);
  const reasons = Object.values(VITAL);
  // To fix this, use `z.ignoreIfInvalid`, or `z.catch` for an enum, or add a reason above.
  expect([...failing].filter(field => !reasons.some(fields => fields.test(field)))).toEqual([]);
  expect(reasons.filter(fields => ![...failing].some(field => fields.test(field)))).toEqual([]);
});
