export {BadgeBonus, BadgePromo, BadgeTag, TextBadge} from '@lmco/dsgn-sstm/views';
export {BadgeComponent, ImageBadge} from './src/views/badge-component';
export {GiftBadges} from './src/views/gift-badges';
export {NameBadge} from './src/views/name-badge';
export type {PharmBadgeProps} from './src/views/pharm-badge';
export {PharmBadge} from './src/views/pharm-badge';
export {PhotoBadgePills} from './src/views/photo-badge-pills';
export {DiscountFatBadge, PhotoPill} from './src/views/photo-pill';
export {
  RestaurantProductBadgeContainer,
  usePrepareBadges,
} from './src/views/restaurant-badges';
export {TopBadgeBar} from './src/views/top-badge-bar';
export {useBadges} from './src/views/use-badges';
