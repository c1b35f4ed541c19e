import type {RatedProduct} from './ids';

export type CarouselItem = {
  /** "thanks" stands for a moment between the stars and the offer to say more. */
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
    /** The one in view. */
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
