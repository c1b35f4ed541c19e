import type {ShippingMethodButton} from './buttons';

export type ShippingKind = 'BY_COURIER' | 'PICKUP';

export type State = {
  /** Empty if the store offers no choice. */
  readonly items: readonly ShippingMethodButton[];
  readonly selectedShippingMethodKind: ShippingKind;
};

export const getKindByIndex = (index: number): ShippingKind => (index === 0 ? 'BY_COURIER' : 'PICKUP');
export const getIndexOfKind = (kind: string): number => (kind === 'BY_COURIER' ? 0 : 1);
