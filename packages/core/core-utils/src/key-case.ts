import {snakeCase} from '@lmco/core-schema';

/** "per_page" and "per-page" become "perPage". Existing capitals stay. */
export const camelCase = (text: string): string =>
  text.replace(/[_-]+(.)?/g, (_, next: string | undefined, at: number) =>
    next === undefined ? '' : at === 0 ? next : next.toUpperCase(),
  );

export {snakeCase};

const isPlainRecord = (value: unknown): value is Record<string, unknown> => {
  if (typeof value !== 'object' || value === null) return false;
  const prototype = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === null;
};

const renameKeys = (value: unknown, rename: (key: string) => string): unknown => {
  if (Array.isArray(value)) return value.map(item => renameKeys(item, rename));
  if (!isPlainRecord(value)) return value;
  const renamed: Record<string, unknown> = {};
  for (const key of Object.keys(value)) renamed[rename(key)] = renameKeys(value[key], rename);
  return renamed;
};

/** Caches converted keys, because a list of a thousand products repeats the same few keys. */
const cacheConversions = (convert: (key: string) => string) => {
  let cache = new Map<string, string>();
  return (key: string): string => {
    let converted = cache.get(key);
    if (converted === undefined) {
      converted = convert(key);
      // Records with ids as keys would let the cache grow without limit.
      if (cache.size > 5000) cache = new Map();
      cache.set(key, converted);
    }
    return converted;
  };
};

const camelKey = cacheConversions(camelCase);
const snakeKey = cacheConversions(snakeCase);

const UUID = /[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}/;

/**
 * Converts keys at every depth. If `isNeedCamelizeUUIDs` is false, keys that contain a UUID stay unchanged.
 */
export const camelizeKeys = (value: unknown, isNeedCamelizeUUIDs = true): unknown =>
  renameKeys(value, isNeedCamelizeUUIDs ? camelKey : key => (UUID.test(key) ? key : camelKey(key)));

export const decamelizeKeys = (value: unknown): unknown => renameKeys(value, snakeKey);
