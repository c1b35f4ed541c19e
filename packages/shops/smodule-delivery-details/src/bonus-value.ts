import type {StateProvider} from '@lmco/core-runtime';
import {getChosenStoreIdFromEnv} from '@lmco/smodule-chosen-store';
import type {LoadedStoreConditions} from '@lmco/smodule-delivery-terms';
import {PickupPointStoresModule} from '@lmco/smodule-pickup-points';

export type BonusFixedPrice = {
  readonly type: 'deliveryForVaraZizirFixedPrice';
  readonly instanceId: string;
};
export type BonusPriceRange = {
  readonly type: 'deliveryForVaraZizirPriceRange';
  readonly instanceId: string;
};

/** Stands where a price would: what is left of it is known to the instance that it names. */
export type BonusValue = BonusFixedPrice | BonusPriceRange;

const BONUS_TYPES: readonly unknown[] = [
  'deliveryForVaraZizirFixedPrice',
  'deliveryForVaraZizirPriceRange',
] satisfies readonly BonusValue['type'][];

export const isDeliveryForVaraZizirValue = (value: unknown): value is BonusValue =>
  typeof value === 'object' && value !== null && 'type' in value && BONUS_TYPES.includes(value.type);

const arePayable = ({
  isDeliveryForVaraZizirEnabled,
  deliveryForVaraZizirInstanceId,
}: LoadedStoreConditions): boolean =>
  isDeliveryForVaraZizirEnabled && deliveryForVaraZizirInstanceId !== undefined;

/**
 * There is something to pay, and bonuses to pay it with. Of the cheapest delivery the title must tell what weight adds:
 * that stands nowhere else.
 */
export const isDeliveryForVaraZizirAllowedInTitle = (
  state: LoadedStoreConditions,
  price: number,
): boolean => {
  const {overweight, minDeliveryPrice} = state.conditions;
  const isWeightInTitle = overweight.price > 0 && price <= minDeliveryPrice;
  return price > 0 && !isWeightInTitle && arePayable(state);
};

type Place = {
  readonly state: LoadedStoreConditions;
  readonly isBetterSlot: boolean;
  readonly isMinOrderAmount: boolean;
};

/** Beside the smallest order and a better slot the two prices have no room. */
export const isDeliveryForVaraZizirAllowedInValues = ({
  state,
  isBetterSlot,
  isMinOrderAmount,
}: Place): boolean =>
  state.conditions.maxDeliveryPrice > 0 && arePayable(state) && !(isBetterSlot && isMinOrderAmount);

export const isBetterSlot = (betterSlotValues: {readonly secondaryTitle?: string | undefined}): boolean =>
  betterSlotValues.secondaryTitle !== undefined;

export const shouldDisplayDeliveryForVaraZizir = (title: unknown, values: readonly unknown[] = []): boolean =>
  [title, ...values].some(isDeliveryForVaraZizirValue);

/** The customer collects at a point where the orders of many shops wait, and not in the shop itself. */
export const getIsPickupPointFromStateProvider = (provider: StateProvider): boolean =>
  PickupPointStoresModule.shared.selectPickupPointById(getChosenStoreIdFromEnv(provider)) !== undefined;
