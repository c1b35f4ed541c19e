export type {BadgesData, ProductBadge, ProductBadgeSet} from '@lmco/smodule-products';
export {
  EBadgesStateType,
  getAnalyticBadges,
  getAnalyticBadgesStatus,
  getBadgeAnalytics,
  isOlvaPrimeBadge,
  PromoBadgeDTOSchema as MultiProductPromoBadgeDTOSchema,
  PromoBadgeDTOSchema,
} from '@lmco/smodule-products';
export type {BadgesNews} from './src/api';
export {getBadgesModule, groupByRetailer, publicApi, spawnBadgesStore} from './src/api';
export type {Flags as BadgesFlags} from './src/ids';
export {badges, moduleId} from './src/ids';
export {
  EBadgeAlign,
  EBadgeCamelCaseAlign,
  EBadgeType,
  EPrimeLoyalty,
  EPromoBadgeType,
  MAX_BADGES_TO_SHOW,
  MEDIUM_BADGE_HEIGHT,
  MIN_GRADIENT_COLORS,
  promoBadgesAnalyticsMapper,
  SMALL_BADGE_HEIGHT,
} from './src/kinds';
export type {MonoRequest, RetailerSkus} from './src/messages';
export {
  EMsgType,
  makeAddSubscriberMsg,
  makeFetchBadgesMsg,
  makeFetchBadgesMultiMsg,
  makeLoyaltiesSyncMsg,
  makePrimeInfoSyncMsg,
  makeRemoveSubscriberMsg,
} from './src/messages';
export {handleReceiveBadges, putOneBadge} from './src/recommendations';
export {getBadgeTexts, getNameBadge, getPhotoBadges} from './src/shown';
export {Translation} from './src/texts';
