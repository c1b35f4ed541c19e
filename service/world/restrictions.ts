import type {Goods, Restriction} from './goods/model';
import {photoAt, pictureOf} from './pictures';
import {findRetailer} from './retailers';
import type {Store} from './shop-model';

/** Restrictions in the format of the app. */
export const requirements = {
  alcohol: {title: 'Алкоголь', type: 'alcohol'},
  tobacco: {title: 'Табак', type: 'tobacco'},
  energy: {title: 'Энергетические напитки', type: 'energeticheskie-napitki'},
  adult: {title: 'Товары для взрослых', type: 'tovary_dlya_vzroslyh'},
  prescription: {title: 'По рецепту', type: 'prescription_drugs'},
} as const satisfies Readonly<Record<Restriction, {title: string; type: string}>>;

/**
 * Whether the app must ask for the customer's age. Not for prescriptions, because the doctor already knows
 * it.
 */
export const needsAge = ({restriction}: Pick<Goods, 'restriction'>) =>
  restriction !== null && restriction !== 'prescription';

/** Whether the product can't be delivered and must be picked up in the store. */
export const isPickupOnly = ({restriction}: Pick<Goods, 'restriction'>) =>
  restriction === 'alcohol' || restriction === 'tobacco' || restriction === 'prescription';

const adultsOnlyTexts: Readonly<Record<Exclude<Restriction, 'prescription'>, string>> = {
  alcohol: 'Алкоголь продают только взрослым',
  tobacco: 'Табак продают только взрослым',
  energy: 'Энергетики продают только взрослым',
  adult: 'Эти товары продают только взрослым',
};

/**
 * Returns what requires an age confirmation: certain products in all stores, and the whole store if it sells
 * mostly alcohol.
 */
export const restrictionsOf = (store: Store, service: string) => {
  const items = Object.entries(adultsOnlyTexts).map(([restriction, description]) => {
    const {title, type} = requirements[restriction as Restriction];
    return {title, description, image: photoAt(service, pictureOf('🔞')).smallUrl, prohibitionType: type};
  });
  const isForAdults = findRetailer(store.retailerId)?.sells.alcohol === 1;
  return {
    storeId: String(store.id),
    storeRestriction: isForAdults ? items.slice(0, 1) : null,
    categoryRestriction: items,
    productRestriction: items,
  };
};
