import type {PaginationState} from '@lmco/utils-paginator';
import {hasPages, isEmptyError, isFetchingMore, isLoading, isRefreshing} from '@lmco/utils-paginator';
import type {Place} from './place';
import type {PromotionItem, PromotionsPage} from './server';

export type Pages = readonly PromotionsPage[];

export type State = {
  readonly promotions: PaginationState<Pages>;
  readonly queryParams: Place & {
    /** Until they are known nothing is asked for. */
    readonly segments?: readonly string[] | undefined;
  };
  /** More banners couldn't come; the end of the list asks for them no more by itself. */
  readonly isNextPageFailed: boolean;
};

const NONE: readonly PromotionItem[] = [];

/** A banner that has moved to the next page meanwhile is still one banner. */
const listBanners = (pages: Pages): readonly PromotionItem[] => {
  const ids = new Set<string>();
  return pages.flatMap(({data}) => data.banners).filter(({id}) => !ids.has(id) && ids.add(id));
};

const lists = new WeakMap<Pages, readonly PromotionItem[]>();

/** The same list as long as the pages are the same. */
export const selectBanners = ({promotions}: Pick<State, 'promotions'>): readonly PromotionItem[] => {
  if (!hasPages(promotions)) return NONE;
  const pages = promotions.data.data;
  const known = lists.get(pages) ?? listBanners(pages);
  lists.set(pages, known);
  return known;
};

export const selectorPromotionsCarousel = (state: State) => ({
  banners: selectBanners(state),
  isLoading: isLoading(state.promotions),
});

export const selectorPromotions = (state: State) => ({
  ...selectorPromotionsCarousel(state),
  isRefreshing: isRefreshing(state.promotions),
  isLoadingMore: isFetchingMore(state.promotions),
  isFailed: isEmptyError(state.promotions),
  isNextPageFailed: state.isNextPageFailed,
});

export type CarouselState = ReturnType<typeof selectorPromotionsCarousel>;
export type ScreenState = ReturnType<typeof selectorPromotions>;
