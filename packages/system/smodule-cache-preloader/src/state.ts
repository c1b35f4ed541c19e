import * as z from '@lmco/core-schema';
import {createKey} from '@lmco/core-storage';

export const itemKey = createKey('smodule-cache-preloader-value');

/** How long a preloaded response waits for the main screen, in milliseconds. */
export const ttl = 10_000;

const Request = z.object({
  path: z.object({path: z.string(), template: z.string()}),
  host: z.optional(z.string()),
  headers: z.optional(z.record(z.string(), z.string())),
});

/** The last requests of the main screen. */
const State = z.object({
  shelves: z.optional(z.object({lat: z.number(), lon: z.number()})),
  restaurants: z.optional(Request),
  stores: z.optional(Request),
  heroBanner: z.optional(Request),
});
export type State = z.infer<typeof State>;

export const readStored = (item: string | null): State => z.readJSON(State, item) ?? {};
