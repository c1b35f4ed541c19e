import {stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeSetItemEffect} from '@lmco/core-storage';
import type {ShownActivity, State} from './ids';

export const STORED_KEY = '@lumeco/live-activities';

/** In seconds. After this time, the device has removed an activity by itself. */
const MAX_ACTIVITY_SECONDS = 8 * 60 * 60;

const StoredSchema = z.record(
  z.string(),
  z.object({
    id: z.string(),
    state: z.object({
      vertical: z.string(),
      shipmentNumber: z.string(),
      orderNumber: z.string(),
      orderUUID: z.string(),
      status: z.string(),
      deliveryTimeFrom: z.number(),
      deliveryTimeTo: z.number(),
      hours: z.catch(z.string(), ''),
    }),
  }),
);

export const makeSaveEffect = ({shown}: State) =>
  makeSetItemEffect({
    key: STORED_KEY,
    item: stringifyJSON(Object.fromEntries(Object.entries(shown).filter(([, {id}]) => id !== undefined))),
  });

export const readStored = (item: string | null, now: number): Readonly<Record<string, ShownActivity>> => {
  const stored = z.readJSON(StoredSchema, item);
  return Object.fromEntries(
    Object.entries(stored ?? {}).filter(
      ([, {state}]) => now / 1000 < state.deliveryTimeTo + MAX_ACTIVITY_SECONDS,
    ),
  );
};
