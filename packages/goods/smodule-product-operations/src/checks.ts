import {guessReasons, RestrictionEntity} from '@lmco/smodule-adult';
import {EAgeConfirmationCanceledSource, EAgeConfirmationCanceledType} from '@lmco/smodule-analytics';
import type {Product} from '@lmco/smodule-products';
import {getPickupKind} from '@lmco/smodule-products';

type Restricted = Pick<Product, 'isAdult' | 'isAlcohol' | 'isPrescriptionDrug' | 'requirements'>;

/** What must be settled before a customer may have so many packs. Taking some away asks nothing. */
export const getNeeds = (product: Restricted, packs: number, prevPacks: number) => {
  const isRaise = packs > prevPacks;
  const kind = getPickupKind([product]);
  return {
    age: isRaise && product.isAdult,
    /** Only the first pack asks. */
    prescriptionPickup: isRaise && product.isPrescriptionDrug && prevPacks === 0,
    /** Tobacco too is sold at a till. */
    alcoholPickup: isRaise && (kind === 'alco' || kind === 'tobacco'),
  };
};

/** Some dishes can't be had before one has said how. */
export const isChoiceMissing = ({options}: Pick<Product, 'options'>): boolean =>
  options.some(({minItems, items}) => items.filter(({selected}) => selected).length < (minItems ?? 0));

/** What the question for the age says of the product. */
export const describeAgeCheck = ({
  id,
  sku,
  storeId,
  requirements,
  isAlcohol,
}: Pick<Product, 'id' | 'sku' | 'storeId' | 'requirements' | 'isAlcohol'>) => ({
  type: EAgeConfirmationCanceledType.Add,
  analyticParams: {
    type: EAgeConfirmationCanceledType.Add,
    source: EAgeConfirmationCanceledSource.AddProduct,
    productSku: [sku],
  },
  entityToCheck: RestrictionEntity.PRODUCT,
  storeId,
  productId: id,
  requirements: requirements.length > 0 ? requirements : guessReasons(isAlcohol),
});
