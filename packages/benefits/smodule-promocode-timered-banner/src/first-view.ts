import * as z from '@lmco/core-schema';

const Stored = z.object({promocode: z.string(), timestamp: z.number()});

/** When the customer first saw this very code; null when they haven't: a new code begins with all of its time. */
export const readFirstView = (item: string | null, promocode: string): number | null => {
  const stored = z.readJSON(Stored, item);
  return stored?.promocode === promocode ? stored.timestamp : null;
};

export const writeFirstView = (timestamp: number, promocode: string): string =>
  JSON.stringify({promocode, timestamp});
