import type {Store, StoreDTO} from '@lmco/smodule-stores';
import {mapStoreDto} from '@lmco/smodule-stores';

export type ChosenStore = Store & {
  readonly minFirstOrderAmount?: number | null | undefined;
};

export const mapChosenStore = (dto: StoreDTO): ChosenStore => {
  const store = mapStoreDto(dto);
  return {
    ...store,
    // The server only sends the amount for pickup.
    minFirstOrderAmount: dto.minFirstOrderAmountPickup,
    estimateSource: dto.estimateSource ?? null,
    pharmacyLegalInfo: dto.pharmacyLegalInfo ?? '',
    distance: dto.distance ?? null,
    minimumOrderAmount: dto.minimumOrderAmount ?? dto.minOrderAmount,
    minimumOrderAmountPickup: dto.minimumOrderAmountPickup ?? dto.minOrderAmountPickup,
    hasOlvaBnplAvailable: dto.hasOlvaBnplAvailable ?? false,
    maxOlvaloyaltySpendPercent: dto.maxOlvaloyaltySpendPercent ?? undefined,
    closest: dto.closest ?? undefined,
  };
};

/** Whether this is a grocery store, not a pharmacy or a restaurant. */
export const isStore = (store: Pick<Store, 'vertical'> | null | undefined): boolean =>
  store?.vertical === 'grocery';
