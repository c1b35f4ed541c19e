export {loyaltiesInstanceId, makeSharedLoyalties, publicLoyaltiesApi} from './src/api';
export {
  extractAppliedOrderBonuses,
  extractAppliedOrderComplexBonuses,
  LoyaltyIdSchema,
  LoyaltySchema,
  UnavailableLoyaltySchema,
} from './src/order-bonuses';
export {
  readLoyalties,
  selectInformingByIdFromLoyaltyState,
  selectIsRegisteredInOlvaLoyaltyFromEnv,
  selectIsSpendBonusesForDeliveryEnabledFromEnv,
  selectLoyaltyStateById,
  selectLoyaltyStateByIdFromEnv,
} from './src/selectors';
export type {Loyalty, RegistrationResult, State as LoyaltiesState} from './src/state';
