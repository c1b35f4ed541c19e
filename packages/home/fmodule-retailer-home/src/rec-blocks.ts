import * as z from '@lmco/core-schema';
import {isRecsBlockId, type RecsBlockId} from './constants';

/** IDs of the blocks recommended at previous visits, by store ID. */
export type KnownRecBlocks = Readonly<Record<string, readonly number[]>>;

const StoredRecBlocks = z.record(z.string(), z.array(z.number()));

export const parseRecBlocks = (text: string | null): KnownRecBlocks =>
  z.readJSON(StoredRecBlocks, text) ?? {};

/** Returns the known blocks of a store that have a tile. */
export const findRecBlocks = (known: KnownRecBlocks, storeId: number | undefined) =>
  (known[String(storeId)] ?? []).filter(isRecsBlockId).map((id: RecsBlockId) => ({id}));
