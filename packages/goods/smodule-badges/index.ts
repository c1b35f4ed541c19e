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
export type {BadgesUpdate} from './src/api';
export {getBadgesModule, groupByRetailer, publicApi, spawnBadgesStore} from './src/api';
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
export {
  EMsgType,
  makeAddSubscriberMsg,
  makeFetchBadgesMsg,
  makeFetchBadgesMultiMsg,
  makeLoyaltiesSyncMsg,
  makePrimeInfoSyncMsg,
  makeRemoveSubscriberMsg,
} from './src/messages';
export {handleReceiveBadges, makeAddFirstBadge} from './src/recommendations';
export {getBadgeTexts, getNameBadge} from './src/shown';
export {Translation} from './src/texts';
