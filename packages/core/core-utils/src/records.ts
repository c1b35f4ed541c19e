type Path = readonly PropertyKey[];

export const isNil = (value: unknown): value is null | undefined => value === null || value === undefined;

export const isDefined = <T>(value: T): value is NonNullable<T> => value !== null && value !== undefined;

/**
 * Whether the value is an empty string, list, map or set, or a record without keys. Missing values, numbers
 * and booleans are empty too.
 */
export const isEmpty = (value: unknown): boolean => {
  if (typeof value === 'string' || Array.isArray(value)) return value.length === 0;
  if (value instanceof Map || value instanceof Set) return value.size === 0;
  return typeof value !== 'object' || value === null || Object.keys(value).length === 0;
};

/** Whether both are arrays or both are plain records. Other objects can't be compared by their keys. */
const haveFields = (a: unknown, b: unknown): boolean => {
  if (typeof a !== 'object' || typeof b !== 'object' || a === null || b === null) return false;
  const kind: unknown = Object.getPrototypeOf(a);
  return (
    kind === Object.getPrototypeOf(b) && (kind === Object.prototype || kind === null || Array.isArray(a))
  );
};

const haveEqualFields = (a: object, b: object, areSame: (a: unknown, b: unknown) => boolean): boolean => {
  const keys = Object.keys(a);
  if (keys.length !== Object.keys(b).length) return false;
  return keys.every(key => Object.hasOwn(b, key) && areSame(a[key as never], b[key as never]));
};

/**
 * Compares records, lists, maps, sets and dates by content. Instances of other classes are equal only to
 * themselves.
 */
export const isEqual = (a: unknown, b: unknown): boolean => {
  if (Object.is(a, b) || a === b) return true;
  if (haveFields(a, b)) return haveEqualFields(a as object, b as object, isEqual);
  if (a instanceof Date) return b instanceof Date && Object.is(a.getTime(), b.getTime());
  if (a instanceof Map) {
    if (!(b instanceof Map) || a.size !== b.size) return false;
    for (const [key, value] of a) if (!b.has(key) || !isEqual(value, b.get(key))) return false;
    return true;
  }
  return a instanceof Set && b instanceof Set && a.size === b.size && [...a].every(item => b.has(item));
};

/** Whether two records or lists have identical values (compared with `Object.is`). */
export const shallowEqual = (a: unknown, b: unknown): boolean =>
  Object.is(a, b) || (haveFields(a, b) && haveEqualFields(a as object, b as object, Object.is));

export const pick = <T extends object, K extends keyof T>(record: T, keys: readonly K[]): Pick<T, K> => {
  const picked = {} as Pick<T, K>;
  for (const key of keys) if (key in record) picked[key] = record[key];
  return picked;
};

export const pickBy = <T extends object>(
  record: T,
  isWanted: (value: T[keyof T], key: keyof T & string) => boolean,
): Partial<T> => {
  const picked: Partial<T> = {};
  for (const key of Object.keys(record) as (keyof T & string)[])
    if (isWanted(record[key], key)) picked[key] = record[key];
  return picked;
};

export const uniq = <T>(list: readonly T[]): T[] => [...new Set(list)];

/** The type of the value at a path of keys. */
export type At<T, P extends Path> = P extends readonly [infer Key, ...infer Rest extends Path]
  ? T extends null | undefined
    ? undefined
    : Key extends keyof T
      ? At<string extends keyof T ? T[Key] | undefined : T[Key], Rest>
      : undefined
  : T;

export const getIn = <T, const P extends Path>(value: T, path: P): At<T, P> => {
  let found: unknown = value;
  for (const key of path) {
    if (isNil(found)) return undefined as At<T, P>;
    found = (found as Record<PropertyKey, unknown>)[key];
  }
  return found as At<T, P>;
};

/**
 * Returns a copy with a new value at the path. Records along the path are copied, and missing ones are
 * created.
 */
export const setIn = <T, const P extends Path>(value: T, path: P, inner: At<T, P>): T =>
  setAt(value, path, 0, inner) as T;

const setAt = (value: unknown, path: Path, depth: number, inner: unknown): unknown => {
  const key = path[depth];
  if (key === undefined) return inner;
  const copy = (Array.isArray(value) ? [...value] : {...(value as object)}) as Record<PropertyKey, unknown>;
  copy[key] = setAt(copy[key], path, depth + 1, inner);
  return copy;
};

/** Returns the items by key. If two items have the same key, the later one wins. */
export const arrayToMap = <T, K extends PropertyKey>(
  list: readonly T[],
  getKey: (item: T) => K,
  map: Partial<Record<K, T>> = {},
): Partial<Record<K, T>> => {
  for (const item of list) map[getKey(item)] = item;
  return map;
};

/** A response has content if its first entry is a record with a title. */
export const isEmptyResponseData = (data: Readonly<Record<string, unknown>>): boolean => {
  const [first] = Object.values(data);
  return typeof first !== 'object' || first === null || !('title' in first);
};
