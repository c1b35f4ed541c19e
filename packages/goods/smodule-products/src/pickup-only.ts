import {ERequirementType} from '@lmco/smodule-adult';
import type {Product} from './product';

type RestrictedProduct = Pick<Product, 'isAlcohol' | 'isPrescriptionDrug' | 'requirements'>;

// The texts about tobacco also mention alcohol, so tobacco comes first if there are both.
const kinds = {
  tobacco: ({requirements}: RestrictedProduct) =>
    requirements.some(({type}) => type === ERequirementType.TOBACCO),
  alco: ({isAlcohol}: RestrictedProduct) => isAlcohol,
  drug: ({isPrescriptionDrug}: RestrictedProduct) => isPrescriptionDrug,
};
export type PickupKind = keyof typeof kinds;

/**
 * Which of these products can't be delivered. They are sold only at the checkout of a store, or in a
 * pharmacy.
 */
export const getPickupKind = (products: readonly RestrictedProduct[]): PickupKind | undefined =>
  (['tobacco', 'alco', 'drug'] as const).find(kind => products.some(kinds[kind]));

export const isPickupOnly = (product: RestrictedProduct): boolean => getPickupKind([product]) !== undefined;
