import {ERequirementType} from '@lmco/smodule-adult';
import type {Product} from './product';

type Restricted = Pick<Product, 'isAlcohol' | 'isPrescriptionDrug' | 'requirements'>;

// What is said of tobacco speaks of alcohol too, so it comes first where there are both.
const kinds = {
  tobacco: ({requirements}: Restricted) => requirements.some(({type}) => type === ERequirementType.TOBACCO),
  alco: ({isAlcohol}: Restricted) => isAlcohol,
  drug: ({isPrescriptionDrug}: Restricted) => isPrescriptionDrug,
};
export type PickupKind = keyof typeof kinds;

/** Which of these goods no courier brings: they are sold at a shop's till, or in a pharmacy. */
export const getPickupKind = (products: readonly Restricted[]): PickupKind | undefined =>
  (['tobacco', 'alco', 'drug'] as const).find(kind => products.some(kinds[kind]));

export const isPickupOnly = (product: Restricted): boolean => getPickupKind([product]) !== undefined;
