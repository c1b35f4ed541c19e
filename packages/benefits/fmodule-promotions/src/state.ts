import type {PaginationState} from '@lmco/utils-paginator';
import {hasPages, isEmptyError, isFetchingMore, isLoading, isRefreshing} from '@lmco/utils-paginator';
import type {PromotionConditions} from './place';
import type {PromotionItem, PromotionsPage} from './server';

export type Pages = readonly PromotionsPage[];

export type State = {
  readonly promotions: PaginationState<Pages>;
  readonly queryParams: PromotionConditions & {
    /** No request is sent until the segments are known. */
    readonly segments?: readonly string[] | undefined;
  };
  /**
   * The last request for more banners has failed, so reaching the end of the list doesn't send another one.
   */
  readonly isNextPageFailed: boolean;
};

const NONE: readonly PromotionItem[] = [];

/** Removes duplicates, because a banner may have moved to the next page between two requests. */
const getUniqueBanners = (pages: Pages): readonly PromotionItem[] => {
  const ids = new Set<string>();
  return pages.flatMap(({data}) => data.banners).filter(({id}) => !ids.has(id) && ids.add(id));
};

const bannersByPages = new WeakMap<Pages, readonly PromotionItem[]>();

/** Returns the same array as long as the pages are the same. */
export const selectBanners = ({promotions}: Pick<State, 'promotions'>): readonly PromotionItem[] => {
  if (!hasPages(promotions)) return NONE;
  const pages = promotions.data.data;
  const known = bannersByPages.get(pages) ?? getUniqueBanners(pages);
  bannersByPages.set(pages, known);
  return known;
};

export const selectorPromotionsCarousel = (state: State) => ({
  banners: selectBanners(state),
  isLoading: isLoading(state.promotions),
  isFailed: isEmptyError(state.promotions),
});

export const selectorPromotions = (state: State) => ({
  ...selectorPromotionsCarousel(state),
  isRefreshing: isRefreshing(state.promotions),
  isLoadingMore: isFetchingMore(state.promotions),
  isNextPageFailed: state.isNextPageFailed,
});

export type CarouselState = ReturnType<typeof selectorPromotionsCarousel>;
export type ScreenState = ReturnType<typeof selectorPromotions>;
