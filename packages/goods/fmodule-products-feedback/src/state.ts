import type {RatedProduct} from './ids';

export type CarouselItem = {
  /** "thanks" is shown for a moment between the rating and the offer to write a review. */
  readonly state: 'rating' | 'thanks' | 'review';
  readonly rating: number | null | undefined;
  readonly info: {readonly id: string; readonly title: string; readonly image: string};
  readonly sku: string;
  readonly storeId: number;
};

export type State = {
  readonly type: 'READY';
  readonly data: {
    readonly items: readonly CarouselItem[];
    /** The index of the visible product. */
    readonly currentIndex: number;
  };
};

export const makeItem = ({offerId, title, image, score, sku, storeId}: RatedProduct): CarouselItem => ({
  state: score ? 'review' : 'rating',
  rating: score,
  info: {id: String(offerId), title: title ?? '', image: image ?? ''},
  sku,
  storeId,
});
