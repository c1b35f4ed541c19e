import {stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeSetItemEffect} from '@lmco/core-storage';
import {CURRENT_CACHE_KEY} from './ids';
import type {ButtonItem, State} from './state';

/** In milliseconds. No customer waits in a store for longer. */
const MAX_CACHE_AGE_MS = 24 * 60 * 60_000;

const CachedSchema = z.object({
  buttonState: z.record(
    z.string(),
    z.object({hereIComeShipmentState: z.optional(z.string()), hereIComeAt: z.optional(z.string())}),
  ),
});

export const makeSaveEffect = ({data: {buttonState}}: State) =>
  makeSetItemEffect({key: CURRENT_CACHE_KEY, item: stringifyJSON({buttonState})});

/**
 * A request that was running when the app was closed never gets a response, so its button can be pressed
 * again.
 */
export const readCached = (item: string | null, now: number): State['data']['buttonState'] => {
  const cached = z.readJSON(CachedSchema, item);
  const items = Object.entries(cached?.buttonState ?? {}).flatMap(
    ([shipmentNumber, {hereIComeAt, ...rest}]): [string, ButtonItem][] => {
      const at = new Date(hereIComeAt ?? Number.NaN);
      const isKept = now - at.getTime() < MAX_CACHE_AGE_MS;
      return isKept ? [[shipmentNumber, {...rest, type: 'Sent', hereIComeAt: at}]] : [];
    },
  );
  return Object.fromEntries(items);
};
