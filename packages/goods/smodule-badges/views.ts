export {BadgeBonus, BadgePromo, BadgeTag, TextBadge} from '@lmco/dsgn-sstm/views';
export {BadgeComponent, ImageBadge} from './src/views/badge-component';
export {BadgeTagWrapper} from './src/views/badge-tag-wrapper';
export {BadgeUnderName} from './src/views/badge-under-name';
export {
  BottomBadgeBar,
  BottomBadgesLeft,
  BottomBadgesRight,
  BottomLeftBadge,
  BottomRightBadge,
} from './src/views/bottom-badge-bar';
export {GiftBadges} from './src/views/gift-badges';
export {NameBadge} from './src/views/name-badge';
export type {PharmBadgeProps} from './src/views/pharm-badge';
export {PharmBadge, PharmBadgeContainer} from './src/views/pharm-badge';
export {PhotoBadgePills} from './src/views/photo-badge-pills';
export {DiscountFatBadge, PhotoPill} from './src/views/photo-pill';
export {PrescriptionProductBadges} from './src/views/prescription-badges';
export {
  BadgeGroupOnBottom,
  BottomBadges,
  CardProductBadges,
  ListProductBadges,
} from './src/views/product-badges';
export {
  RestaurantBottomBadgeBar,
  RestaurantProductBadgeContainer,
  usePrepareBadges,
} from './src/views/restaurant-badges';
export {StyledTextTitle, Title} from './src/views/title-plates';
export {ProductBadgesOnTop, TopBadgeBar} from './src/views/top-badge-bar';
