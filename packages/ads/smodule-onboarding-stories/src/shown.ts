import type {Effects, Env} from '@lmco/core-runtime';
import {stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeSetItemEffect} from '@lmco/core-storage';
import {getUserIdFromEnv} from '@lmco/smodule-auth';

export const SHOWN_KEY = 'smodule-onboarding-stories/SHOWN';
const GUEST_KEY = 'guest';

/** Ids of the slides that this device has shown, by customer. */
export type ShownSlides = Readonly<Record<string, readonly string[]>>;

export const parseShownSlides = (item: string | null): ShownSlides =>
  z.readJSON(z.record(z.string(), z.array(z.string())), item) ?? {};

/** Includes what a guest has seen, because the customer who has signed in since was that guest. */
export const getShownSlideIds = (shown: ShownSlides, env: Pick<Env, 'state'>): readonly string[] => {
  const customer = getUserIdFromEnv(env) ?? GUEST_KEY;
  return [...new Set([...(shown[GUEST_KEY] ?? []), ...(shown[customer] ?? [])])];
};

export const storeShownSlides = (
  shown: ShownSlides,
  ids: readonly string[],
  env: Pick<Env, 'state'>,
): readonly [ShownSlides, Effects] => {
  const customer = getUserIdFromEnv(env) ?? GUEST_KEY;
  const now = {...shown, [customer]: [...new Set([...(shown[customer] ?? []), ...ids])]};
  return [now, makeSetItemEffect({key: SHOWN_KEY, item: stringifyJSON(now)})];
};
