import type {Point} from '@lmco/core-utils';
import {encodeQueryValue as encode, snakeCase, stringifyParams} from '@lmco/core-utils';

/** An endpoint: its relative URL, and the same with names in place of values, by which reports group failures. */
export type PathEntry = {readonly path: string; readonly template: string};

export type GeoRect = {readonly northEastPoint: Point; readonly southWestPoint: Point};

/** Ids come as numbers from some services and as texts from others. */
export type Id = string | number;
export type Value = string | number | boolean;
export type QueryRecord = Parameters<typeof stringifyParams>[0];

/** "." and ".." would lead to another endpoint, even when encoded once. */
const encodeSegment = (value: Value): string =>
  value === '.' || value === '..' ? value.replaceAll('.', '%252E') : encode(value);

/** at`orders/${{orderNumber}}/store`: the path gets the value, the template its name. */
export const at = (
  texts: TemplateStringsArray,
  ...values: readonly Readonly<Record<string, Value>>[]
): PathEntry => {
  let path = texts[0]!;
  let template = path;
  values.forEach((named, i) => {
    for (const [name, value] of Object.entries(named)) {
      path += encodeSegment(value);
      template += `{${name}|string}`;
    }
    path += texts[i + 1];
    template += texts[i + 1];
  });
  return {path, template};
};

/** Adds a query whose keys are the arguments' names in snake case; reports name it as a whole. */
export const query = ({path, template}: PathEntry, args: QueryRecord): PathEntry => {
  // What stands in brackets is a name of the service's own: "filter[brandId]".
  const params = Object.fromEntries(
    Object.entries(args).map(([name, value]) => [name.replace(/^[^[]+/, snakeCase), value]),
  );
  const text = stringifyParams(params);
  return {path: text === '' ? path : `${path}?${text}`, template: `${template}?{params|map}`};
};

const isValue = (value: unknown): value is Value =>
  typeof value === 'string' || typeof value === 'number' || typeof value === 'boolean';

/** Keys in snake case, and for a list one pair an element, under "key[]". */
export const prepareArgs = (args: Readonly<Record<string, unknown>>): string => {
  const pairs: string[] = [];
  for (const [name, value] of Object.entries(args)) {
    const key = snakeCase(name);
    if (isValue(value)) pairs.push(`${key}=${encode(value)}`);
    else if (Array.isArray(value))
      for (const item of value) if (isValue(item)) pairs.push(`${key}[]=${encode(item)}`);
  }
  return pairs.join('&');
};

/** "&key=value", a list joined by commas; nothing when the value is missing, empty, zero or false. */
export const given = (key: string, value: Value | readonly Id[] | null | undefined): string => {
  const text = value ? String(value) : '';
  return text && `&${key}=${encode(text)}`;
};

/** The key once more for every element. */
export const repeated = (key: string, values: readonly Value[] | null | undefined): string =>
  (values ?? []).map(value => `&${key}=${encode(value)}`).join('');

export type {Point};
export {encode, stringifyParams};
