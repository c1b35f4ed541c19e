import * as z from '@lmco/core-schema';

const Stored = z.object({promocode: z.string(), timestamp: z.number()});

/**
 * Returns when the customer first saw this code, or `null` if they haven't. A new code starts with its full
 * time.
 */
export const readFirstView = (item: string | null, promocode: string): number | null => {
  const stored = z.readJSON(Stored, item);
  return stored?.promocode === promocode ? stored.timestamp : null;
};

export const writeFirstView = (timestamp: number, promocode: string): string =>
  JSON.stringify({promocode, timestamp});
