import type {Effects, Env} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {makeVendoTrackEffect} from './track';

type Advertised = {readonly adsMeta?: {readonly impUrls: readonly string[]} | null | undefined};

/** Goods have come into sight in a list: who advertises some of them hears it, once if the caller tells once. */
export const makeGoodsSeenEffect = (products: readonly Advertised[], env: Env): Effects => {
  const entries = products.flatMap(({adsMeta}) => adsMeta?.impUrls ?? []);
  return entries.length > 0 ? makeVendoTrackEffect(entries, env) : none();
};
