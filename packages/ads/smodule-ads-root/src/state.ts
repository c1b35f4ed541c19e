import * as z from '@lmco/core-schema';
import type {AdsRequest} from './messages';

export const PLACEMENT_USER_STATE_MAP_KEY = 'smodule-ads-root/PLACEMENT_USER_STATE_MAP_KEY';

/** By placement id: whether there was something to show last time. A page leaves room only where it will be filled. */
export const PlacementsSchema = z.record(z.string(), z.object({hasAds: z.boolean()}));
export type Placements = Readonly<z.infer<typeof PlacementsSchema>>;

export type State = {
  readonly placements: Placements;
  readonly isReady: boolean;
  /** Unanswered, the oldest first, one of each instance. */
  readonly requests: readonly AdsRequest[];
};

export const makeInitialState = (): State => ({placements: {}, isReady: false, requests: []});

export const updateStateValues = (state: State, changes: Partial<State>): State => ({...state, ...changes});
