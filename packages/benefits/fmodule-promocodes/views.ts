export {PromoCodeCardsCarousel} from './src/cards/views/cards-carousel';
export {PromoCodesCountBadge} from './src/views/count-badge';
export {GiftPromocodesListItem} from './src/views/gift-promocodes-list-item';
export {PromocodesEntry} from './src/views/promocodes-entry';
