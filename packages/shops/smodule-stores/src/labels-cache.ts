import {stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import type {Point} from '@lmco/core-utils';

const CachedLabelSchema = z.object({
  uuid: z.string(),
  title: z.string(),
  subtitle: z.string(),
  code: z.string(),
  icon: z.string(),
  iconV2Url: z.string(),
  iconUrl: z.string(),
  types: z.optional(z.array(z.string())),
});

const EntrySchema = z.object({data: z.array(CachedLabelSchema), timestamp: z.number()});
export type CachedStoreLabels = z.infer<typeof EntrySchema>;
export type StoreLabelsMap = Map<string, CachedStoreLabels>;

/** Maps are stored as an object with this type. */
const StoredMapSchema = z.object({
  __type: z.literal('Map'),
  value: z.array(z.tuple([z.string(), EntrySchema])),
});

/** Returns the cache key of the labels for an address. */
export const genCacheKey = (address: Partial<Point> | null | undefined): string =>
  `${address?.lat || 0}-${address?.lon || 0}`;

export const stringifyStoreLabels = (labels: StoreLabelsMap): string =>
  stringifyJSON({__type: 'Map', value: [...labels]});

/** Returns an empty map if the text can't be read. */
export const parseStoreLabels = (text: string | null | undefined): StoreLabelsMap => {
  const stored = z.readJSON(StoredMapSchema, text);
  return new Map(stored?.value);
};

export const invalidateCacheEntries = (
  labels: StoreLabelsMap,
  {cacheTtlMs, currentTimeMs}: {readonly cacheTtlMs: number; readonly currentTimeMs: number},
): StoreLabelsMap => {
  for (const [key, {timestamp}] of [...labels]) {
    // A timestamp in the future means that the clock was set back.
    if (Math.max(currentTimeMs - timestamp, 0) > cacheTtlMs) labels.delete(key);
  }
  return labels;
};
