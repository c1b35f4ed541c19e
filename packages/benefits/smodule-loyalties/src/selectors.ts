import type {StateSource} from '@lmco/core-runtime';
import {ELoyaltyIds} from '@lmco/core-utils';
import {FeatureFlagServiceInstance, LOYALTY_DISABLE_LOYALTY_FEATURES} from '@lmco/smodule-feature-flags';
import {loyalties} from './ids';
import type {Loyalty, State} from './state';

/** Nothing while the service hasn't begun. */
export const readLoyalties = (from: StateSource): State | undefined => loyalties.read(from);

export const selectLoyaltyStateById = (state: State, loyaltyId: string): Loyalty | null =>
  ('loyalties' in state.data && state.data.loyalties?.find(loyalty => loyalty.loyaltyId === loyaltyId)) ||
  null;

export const selectLoyaltyStateByIdFromEnv = (loyaltyId: string, from: StateSource): Loyalty | null => {
  const state = loyalties.read(from);
  return state ? selectLoyaltyStateById(state, loyaltyId) : null;
};

export const selectIsRegisteredInOlvaLoyaltyFromEnv = (from: StateSource): boolean =>
  selectLoyaltyStateByIdFromEnv(ELoyaltyIds.olvaLoyalty, from)?.status === 'registered';

/** Deliveries can be paid with bonuses wherever the programme itself can be used. */
export const selectIsSpendBonusesForDeliveryEnabledFromEnv = (from: StateSource): boolean =>
  !FeatureFlagServiceInstance.getIsFeatureFlagEnabled(LOYALTY_DISABLE_LOYALTY_FEATURES) &&
  selectLoyaltyStateByIdFromEnv(ELoyaltyIds.olvaLoyalty, from)?.status !== 'unavailable';

type Components = NonNullable<NonNullable<Loyalty['informing']>['components']>;

/** What the service wants to be said in one place while something is wrong. */
export const selectInformingByIdFromLoyaltyState = <Key extends keyof Components>(
  loyalty: Loyalty | null,
  componentKey: Key,
): Components[Key] => loyalty?.informing?.components?.[componentKey];
