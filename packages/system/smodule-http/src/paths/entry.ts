import type {Point} from '@lmco/core-utils';
import {encodeQueryValue as encode, snakeCase, stringifyParams} from '@lmco/core-utils';

/**
 * An endpoint: its relative URL, and a template with names instead of values. Reports group errors by template,
 * so existing templates stay unchanged, even if they don't match their path exactly.
 */
export type PathEntry = {readonly path: string; readonly template: string};

export type GeoRect = {readonly northEastPoint: Point; readonly southWestPoint: Point};

/** Some services return ids as numbers, others as strings. */
export type Id = string | number;
export type Value = string | number | boolean;
export type QueryRecord = Parameters<typeof stringifyParams>[0];

/** "." and ".." would lead to another endpoint even if encoded, so their dots are encoded twice. */
const encodeSegment = (value: Value): string =>
  value === '.' || value === '..' ? value.replaceAll('.', '%252E') : encode(value);

/**
 * Makes an endpoint: at`orders/${{orderNumber}}/store` puts the value into the path and its name into the
 * template.
 */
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

/** Adds query parameters with their names in snake case. The template shows them only as `{params|map}`. */
export const query = ({path, template}: PathEntry, args: QueryRecord): PathEntry => {
  // Names in brackets belong to the server and stay unchanged: "filter[brandId]".
  const params = Object.fromEntries(
    Object.entries(args).map(([name, value]) => [name.replace(/^[^[]+/, snakeCase), value]),
  );
  const text = stringifyParams(params);
  return {path: text === '' ? path : `${path}?${text}`, template: `${template}?{params|map}`};
};

/** Adds a complete query. The template shows it only as `{params|map}`. */
export const withQuery = ({path, template}: PathEntry, text: string): PathEntry => ({
  path: `${path}?${text}`,
  template: `${template}?{params|map}`,
});

/** Adds query parameters with unchanged names. The template lists them with their types: `lat={lat|number}`. */
export const typedQuery = ({path, template}: PathEntry, args: Readonly<Record<string, Value>>): PathEntry => {
  const pairs = Object.entries(args);
  return {
    path: `${path}?${pairs.map(([name, value]) => `${name}=${encode(value)}`).join('&')}`,
    template: `${template}?${pairs.map(([name, value]) => `${name}={${name}|${typeof value}}`).join('&')}`,
  };
};

const isValue = (value: unknown): value is Value =>
  typeof value === 'string' || typeof value === 'number' || typeof value === 'boolean';

/** Makes a query with names in snake case. Each item of a list becomes a parameter "key[]". */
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

/** Returns "&key=value" with lists joined by commas, or "" if the value is missing, empty, zero or false. */
export const given = (key: string, value: Value | readonly Id[] | null | undefined): string => {
  const text = value ? String(value) : '';
  return text && `&${key}=${encode(text)}`;
};

/** Repeats the key for every item: "&key=a&key=b". */
export const repeated = (key: string, values: readonly Value[] | null | undefined): string =>
  (values ?? []).map(value => `&${key}=${encode(value)}`).join('');

export type {Point};
export {encode, stringifyParams};
