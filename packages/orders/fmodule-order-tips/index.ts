export {describeActivity} from './src/activity';
export {makeNavigateTipsEffects, publicOrderTipsApi, spawnOrderTipsModule} from './src/api';
export {definitionId, key, ORDER_TIPS_SCREEN_NAME} from './src/ids';
export {
  BLOCK_STYLE,
  FOOTER_WIDTH,
  PROGRESS_INDICATOR_LENGTH,
  SMALL_FOOTER_WIDTH,
  TWO_STEP_PROGRESS_INDICATOR_LENGTH,
} from './src/layout';
export type {
  Achievement,
  FullShippingPartner,
  FullShippingPartnersAnswer,
  ShippingPartner,
  ShippingPartnersAnswer,
  ShippingTeamMemberRole,
  TipsAmountOption,
  TipsSettings,
} from './src/server';
export {
  FullShippingPartnersHttpSchema,
  ShippingPartnerSchema,
  ShippingPartnersHttpSchema,
  ShippingPartnersResponseSchema,
  ShippingTeamMemberRoles,
} from './src/server';
