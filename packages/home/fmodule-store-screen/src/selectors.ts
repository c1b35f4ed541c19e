import type {Env, StateProvider, StateSource} from '@lmco/core-runtime';
import type {Shelf} from '@lmco/smodule-shelves';
import {selectShelvesFromEnv as getShelves, isRefreshRequired} from '@lmco/smodule-shelves';
import type {Data, State, Status} from './state';

type Loading = {readonly isRefreshing: boolean; readonly isLoading: boolean; readonly isFailure: boolean};

export const selectSubmoduleState = ({isRefreshing, isLoading, isFailure}: Loading): Status => {
  if (isRefreshing) return 'REFRESHING';
  if (isLoading) return 'LOADING';
  return isFailure ? 'FAILURE' : 'READY';
};

type PartStatuses = Readonly<Record<'rte' | 'shelves' | 'widgets', Status>>;

/** The screen fails only if its shelves fail. */
export const selectStoreScreenState = ({rte, shelves, widgets}: PartStatuses): Status => {
  if (shelves === 'FAILURE') return 'FAILURE';
  if ([rte, shelves, widgets].includes('LOADING')) return 'LOADING';
  return rte === 'REFRESHING' || shelves === 'REFRESHING' ? 'REFRESHING' : 'READY';
};

export type PartsUpdate = Pick<Data, 'storeScreenStatus' | 'shelvesStatus' | 'hasHeroBanner'>;

const LOADING_STATE: Loading = {isLoading: true, isRefreshing: false, isFailure: false};

/** Current states of the screen's parts. A part that doesn't exist delays nothing. */
export const selectParts = (data: Data, provider: StateProvider): PartsUpdate => {
  const readState = (id: string | null | undefined) => (id ? provider.getStateForId(id)?.get() : undefined);
  const getStatus = (id: string | null | undefined): Status => {
    const part = readState(id);
    return part ? selectSubmoduleState(part as Loading) : 'READY';
  };
  const shelvesStatus = selectSubmoduleState(getShelves(provider) ?? LOADING_STATE);
  const hero = readState(data.heroBannerAdsInstanceId) as {readonly type?: string} | undefined;
  return {
    shelvesStatus,
    storeScreenStatus: selectStoreScreenState({
      rte: getStatus(data.restaurantsInstanceId),
      shelves: shelvesStatus,
      widgets: getStatus(data.widgetsInstanceId),
    }),
    hasHeroBanner: hero?.type === 'READY' || hero?.type === 'REFRESHING',
  };
};

export const selectShouldTrackShopSelectionStarted = ({data}: State): boolean =>
  data.storeScreenStatus === 'READY' && data.analyticsParams.shopSelectionStartedStatus !== undefined;

export const selectShouldRefreshFromEnv = (env: Env): boolean => isRefreshRequired(env);

const NO_SHELVES: readonly Shelf[] = [];

export const selectShelvesFromEnv = (from: StateSource): readonly Shelf[] =>
  getShelves(from)?.shelves ?? NO_SHELVES;

/** Returns the category of the catalogue that a shelf belongs to. */
export const selectTaxonIdFromShelves = (from: StateSource, code: string | undefined): number | undefined =>
  code
    ? (selectShelvesFromEnv(from).find(shelf => shelf.code === code)?.additions?.taxonId ?? undefined)
    : undefined;
