export {loyaltiesInstanceId, makeSharedLoyalties, publicLoyaltiesApi} from './src/api';
export {
  selectInformingByIdFromLoyaltyState,
  selectIsRegisteredInOlvaLoyaltyFromEnv,
  selectIsSpendBonusesForDeliveryEnabledFromEnv,
  selectLoyaltyStateById,
  selectLoyaltyStateByIdFromEnv,
} from './src/selectors';
export type {Loyalty, RegistrationResult, State as LoyaltiesState} from './src/state';
