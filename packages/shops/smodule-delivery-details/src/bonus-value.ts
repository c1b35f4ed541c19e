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

/** Stands for a price after bonuses. The instance with this id knows the amount. */
export type BonusValue = BonusFixedPrice | BonusPriceRange;

const BONUS_TYPES: readonly unknown[] = [
  'deliveryForVaraZizirFixedPrice',
  'deliveryForVaraZizirPriceRange',
] satisfies readonly BonusValue['type'][];

export const isDeliveryForVaraZizirValue = (value: unknown): value is BonusValue =>
  typeof value === 'object' && value !== null && 'type' in value && BONUS_TYPES.includes(value.type);

const canPayWithBonuses = ({
  isDeliveryForVaraZizirEnabled,
  deliveryForVaraZizirInstanceId,
}: LoadedStoreConditions): boolean =>
  isDeliveryForVaraZizirEnabled && deliveryForVaraZizirInstanceId !== undefined;

/**
 * Whether the title may show the price after bonuses: there is something to pay, and there are bonuses. The
 * title of the cheapest delivery must show the surcharge for weight instead, because that is shown nowhere
 * else.
 */
export const isDeliveryForVaraZizirAllowedInTitle = (
  state: LoadedStoreConditions,
  price: number,
): boolean => {
  const {overweight, minDeliveryPrice} = state.conditions;
  const isWeightInTitle = overweight.price > 0 && price <= minDeliveryPrice;
  return price > 0 && !isWeightInTitle && canPayWithBonuses(state);
};

type ValuesContext = {
  readonly state: LoadedStoreConditions;
  readonly isBetterSlot: boolean;
  readonly isMinOrderAmount: boolean;
};

/**
 * Whether the price after bonuses may be shown below the title. There is no room for it next to both the
 * minimum order and a better time slot.
 */
export const isDeliveryForVaraZizirAllowedInValues = ({
  state,
  isBetterSlot,
  isMinOrderAmount,
}: ValuesContext): boolean =>
  state.conditions.maxDeliveryPrice > 0 && canPayWithBonuses(state) && !(isBetterSlot && isMinOrderAmount);

export const isBetterSlot = (betterSlotValues: {readonly secondaryTitle?: string | undefined}): boolean =>
  betterSlotValues.secondaryTitle !== undefined;

export const shouldDisplayDeliveryForVaraZizir = (title: unknown, values: readonly unknown[] = []): boolean =>
  [title, ...values].some(isDeliveryForVaraZizirValue);

/** Whether the customer collects the order at a pickup point for many retailers, not in the store itself. */
export const getIsPickupPointFromStateProvider = (provider: StateProvider): boolean =>
  PickupPointStoresModule.shared.selectPickupPointById(getChosenStoreIdFromEnv(provider)) !== undefined;
