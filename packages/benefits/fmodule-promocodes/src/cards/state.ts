import type {PromotionEnd, PromotionLogo} from '@lmco/fmodule-promo-code-info-new';
import {selectPromotionEndsAt, selectPromotionLogo} from '@lmco/fmodule-promo-code-info-new';
import type {PromotionDTO} from '@lmco/smodule-promo-code';

export type CardItem = Omit<PromotionDTO, 'logo' | 'endsAt'> & {
  readonly logo: PromotionLogo;
  readonly endsAt: PromotionEnd;
  readonly isCopied: boolean;
  /** The promotion as the server sent it. */
  readonly record: PromotionDTO;
};

export type Data = {
  /** Whether the screen that contains the row has the focus. */
  readonly isFocusedScreen: boolean;
  /** The tags that select the codes. */
  readonly tags: readonly string[];
  readonly promotions?:
    | {
        readonly carousel: readonly CardItem[];
        /** Only set while the screen with all codes is open. */
        readonly screen?: readonly CardItem[] | undefined;
      }
    | undefined;
};

/** In the state "Failed" there is nothing to show, so the row disappears. */
export type State = {readonly type: 'Loading' | 'Ready' | 'Refreshing' | 'Failed'; readonly data: Data};

export const makeLoadingState = (tags: readonly string[] = []): State => ({
  type: 'Loading',
  data: {isFocusedScreen: false, tags},
});
export const makeReadyState = ({data}: State, fields: Partial<Data>): State => ({
  type: 'Ready',
  data: {...data, ...fields},
});
export const makeRefreshingState = ({data}: State): State => ({type: 'Refreshing', data});
export const makeFailedState = ({data}: State): State => ({
  type: 'Failed',
  data: {...data, promotions: undefined},
});

export const hasStateReadyData = ({type}: State): boolean => type === 'Ready' || type === 'Refreshing';

const compareByCopied = (one: CardItem, other: CardItem): number =>
  Number(other.isCopied) - Number(one.isCopied);

const withPromotions = (
  state: State,
  change: (promotions: NonNullable<Data['promotions']>) => Data['promotions'],
): State => {
  const {promotions} = state.data;
  return promotions ? {...state, data: {...state.data, promotions: change(promotions)}} : state;
};

/** Returns the cards of the codes, with the copied one first. */
export const selectPromotionsByDTO = (
  records: readonly PromotionDTO[],
  copied: string | null | undefined,
): readonly CardItem[] =>
  records
    .map(record => ({
      ...record,
      logo: selectPromotionLogo(record),
      endsAt: selectPromotionEndsAt(record.endsAt),
      isCopied: Boolean(copied) && record.promocode === copied,
      record,
    }))
    .sort(compareByCopied);

export const selectCopiedPromotionIndex = (items: readonly Pick<CardItem, 'isCopied'>[]): number =>
  items.findIndex(({isCopied}) => isCopied);

export const updateScreenFocused = (state: State, isFocusedScreen: boolean): State => ({
  ...state,
  data: {...state.data, isFocusedScreen},
});

export const updateCopiedPromotions = (state: State, code: string | null | undefined): State =>
  withPromotions(state, ({carousel, screen}) => {
    const mark = (item: CardItem) => ({...item, isCopied: Boolean(code) && item.promocode === code});
    return {carousel: carousel.map(mark), screen: screen?.map(mark)};
  });

export const sortCarouselPromotions = (state: State): State =>
  withPromotions(state, promotions => ({
    ...promotions,
    carousel: [...promotions.carousel].sort(compareByCopied),
  }));

export const createScreenPromotions = (state: State): State =>
  withPromotions(state, ({carousel}) => ({carousel, screen: [...carousel].sort(compareByCopied)}));

export const removeScreenPromotions = (state: State): State =>
  withPromotions(state, ({carousel}) => ({carousel}));

const NONE: readonly CardItem[] = [];

export const selectorCarousel = ({type, data}: State) => {
  const promotions = data.promotions?.carousel ?? NONE;
  return {
    isLoading: type === 'Loading',
    promotions,
    isMultiple: promotions.length > 1,
    isShouldScrollToTop: data.isFocusedScreen && selectCopiedPromotionIndex(promotions) > 0,
  };
};

/**
 * The screen still renders while it closes. Its own list is already gone by then, so it uses the carousel's.
 */
export const selectorScreen = ({type, data}: State) => ({
  isRefreshing: type === 'Refreshing',
  promotions: data.promotions?.screen ?? data.promotions?.carousel ?? NONE,
});

export type CarouselState = ReturnType<typeof selectorCarousel>;
export type ScreenState = ReturnType<typeof selectorScreen>;
