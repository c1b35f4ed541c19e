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

/** On the device a map is a record that says so. */
const StoredMapSchema = z.object({
  __type: z.literal('Map'),
  value: z.array(z.tuple([z.string(), EntrySchema])),
});

/** Under which the labels of a place are kept. */
export const genCacheKey = (address: Partial<Point> | null | undefined): string =>
  `${address?.lat || 0}-${address?.lon || 0}`;

export const stringifyStoreLabels = (labels: StoreLabelsMap): string =>
  stringifyJSON({__type: 'Map', value: [...labels]});

/** Whatever can't be read counts as nothing kept. */
export const parseStoreLabels = (text: string | null | undefined): StoreLabelsMap => {
  const stored = z.readJSON(StoredMapSchema, text);
  return new Map(stored?.value);
};

export const invalidateCacheEntries = (
  labels: StoreLabelsMap,
  {cacheTtlMs, currentTimeMs}: {readonly cacheTtlMs: number; readonly currentTimeMs: number},
): StoreLabelsMap => {
  for (const [key, {timestamp}] of [...labels]) {
    // One from the future is from a clock that was set back.
    if (Math.max(currentTimeMs - timestamp, 0) > cacheTtlMs) labels.delete(key);
  }
  return labels;
};
