import type {Env} from '@lmco/core-runtime';
import type {AdsFlags} from '@lmco/fmodule-ads';
import type {BrandPageFlags} from './ids';
import type {BrandPageData} from './server';

/**
 * The ad placements of the page. They stay the same objects, because new ones would start the placements
 * again.
 */
type PlacementFlags = {readonly adsBannersFlags: AdsFlags; readonly adsShelfFlags: AdsFlags};

export type State =
  | {readonly type: 'LOADING' | 'EMPTY' | 'REFRESHING'; readonly data: PlacementFlags}
  | {readonly type: 'READY'; readonly data: PlacementFlags & {readonly brandPageData: BrandPageData}}
  | {readonly type: 'FAILURE'; readonly data: PlacementFlags & {readonly error: Error}};

export const makeLoadingState = ({
  flags: {storeId, brandPageId},
}: Pick<Env<BrandPageFlags>, 'flags'>): State => ({
  type: 'LOADING',
  data: {
    adsBannersFlags: {placement: 'BANNERS_BRAND_PAGE', storeId, brandPageId},
    adsShelfFlags: {placement: 'SHELF_BRAND_PAGE', storeId, brandPageId},
  },
});

const getPlacementFlags = ({data: {adsBannersFlags, adsShelfFlags}}: State): PlacementFlags => ({
  adsBannersFlags,
  adsShelfFlags,
});

export const makeReadyState = (state: State, brandPageData: BrandPageData): State => ({
  type: 'READY',
  data: {...getPlacementFlags(state), brandPageData},
});
export const makeEmptyState = (state: State): State => ({type: 'EMPTY', data: getPlacementFlags(state)});
export const makeRefreshingState = (state: State): State => ({
  type: 'REFRESHING',
  data: getPlacementFlags(state),
});
export const makeFailureState = (state: State, error: Error): State => ({
  type: 'FAILURE',
  data: {...getPlacementFlags(state), error},
});

export const isReady = (state: State): state is Extract<State, {readonly type: 'READY'}> =>
  state.type === 'READY';

/** Whether there is no content to show. */
export const isEmptyComponent = ({type}: State): boolean =>
  type === 'EMPTY' || type === 'FAILURE' || type === 'REFRESHING';

export const isBrandPageContentEmpty = (page: BrandPageData | undefined): boolean =>
  !page?.title || !page.subtitle || !page.style?.logoUrl;

/** Returns the progress in per cent. It is above 100 if the customer went beyond the target. */
export const getProgressBarValue = (currentScore: number, targetScore: number): number =>
  targetScore > 0 ? (currentScore * 100) / targetScore : 0;
