import * as z from '@lmco/core-schema';

const StoredViewSchema = z.object({promocode: z.string(), timestamp: z.number()});

/**
 * Returns when the customer first saw this code, or `null` if they haven't. A new code starts with its full
 * time.
 */
export const parseFirstView = (item: string | null, promocode: string): number | null => {
  const stored = z.readJSON(StoredViewSchema, item);
  return stored?.promocode === promocode ? stored.timestamp : null;
};

export const stringifyFirstView = (timestamp: number, promocode: string): string =>
  JSON.stringify({promocode, timestamp});
