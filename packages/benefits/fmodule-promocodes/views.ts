export {Card as PromoCodeCard} from './src/cards/views/card';
export {PromoCodeCardsCarousel} from './src/cards/views/cards-carousel';
export {SkeletonList as PromoCodeCardsSkeleton} from './src/cards/views/skeleton-list';
export {PromoCodesCountBadge} from './src/views/count-badge';
export {GiftPromocodesListItem} from './src/views/gift-promocodes-list-item';
export {PromocodesEntry} from './src/views/promocodes-entry';
