import type {StateSource} from '@lmco/core-runtime';
import {ELoyaltyIds} from '@lmco/core-utils';
import {FeatureFlagServiceInstance, LOYALTY_DISABLE_LOYALTY_FEATURES} from '@lmco/smodule-feature-flags';
import {loyalties} from './ids';
import type {Loyalty, State} from './state';

/** `undefined` until the module has started. */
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

/** Whether bonuses can pay for deliveries. They can wherever the programme itself is available. */
export const selectIsSpendBonusesForDeliveryEnabledFromEnv = (from: StateSource): boolean =>
  !FeatureFlagServiceInstance.getIsFeatureFlagEnabled(LOYALTY_DISABLE_LOYALTY_FEATURES) &&
  selectLoyaltyStateByIdFromEnv(ELoyaltyIds.olvaLoyalty, from)?.status !== 'unavailable';

type Components = NonNullable<NonNullable<Loyalty['informing']>['components']>;

/** Returns the server's text about an incident for one place in the app. */
export const selectInformingByIdFromLoyaltyState = <Key extends keyof Components>(
  loyalty: Loyalty | null,
  componentKey: Key,
): Components[Key] => loyalty?.informing?.components?.[componentKey];
