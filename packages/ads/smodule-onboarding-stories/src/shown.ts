import type {Effects, Env} from '@lmco/core-runtime';
import {stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeSetItemEffect} from '@lmco/core-storage';
import {getUserIdFromEnv} from '@lmco/smodule-auth';

export const SHOWN_KEY = 'smodule-onboarding-stories/SHOWN';
const GUEST = 'guest';

/** Ids of the slides that this device has shown, by customer. */
export type Shown = Readonly<Record<string, readonly string[]>>;

export const readShown = (item: string | null): Shown =>
  z.readJSON(z.record(z.string(), z.array(z.string())), item) ?? {};

/** Includes what a guest has seen, because the customer who has signed in since was that guest. */
export const listShown = (shown: Shown, env: Pick<Env, 'state'>): readonly string[] => {
  const customer = getUserIdFromEnv(env) ?? GUEST;
  return [...new Set([...(shown[GUEST] ?? []), ...(shown[customer] ?? [])])];
};

export const rememberShown = (
  shown: Shown,
  ids: readonly string[],
  env: Pick<Env, 'state'>,
): readonly [Shown, Effects] => {
  const customer = getUserIdFromEnv(env) ?? GUEST;
  const now = {...shown, [customer]: [...new Set([...(shown[customer] ?? []), ...ids])]};
  return [now, makeSetItemEffect({key: SHOWN_KEY, item: stringifyJSON(now)})];
};
