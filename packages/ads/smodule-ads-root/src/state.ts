import * as z from '@lmco/core-schema';

export const PLACEMENT_USER_STATE_MAP_KEY = 'smodule-ads-root/PLACEMENT_USER_STATE_MAP_KEY';

/** Whether each placement had ads last time, by its id. Screens reserve space only if it will be filled. */
export const PlacementsSchema = z.record(z.string(), z.object({hasAds: z.boolean()}));
export type Placements = Readonly<z.infer<typeof PlacementsSchema>>;

export type State = {
  readonly placements: Placements;
  readonly isReady: boolean;
};

export const makeInitialState = (): State => ({placements: {}, isReady: false});

export const updateStateValues = (state: State, changes: Partial<State>): State => ({...state, ...changes});
