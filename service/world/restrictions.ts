import type {Goods, Restriction} from './goods/model';

/** As the app's records name them. */
export const requirements = {
  alcohol: {title: 'Алкоголь', type: 'alcohol'},
  tobacco: {title: 'Табак', type: 'tobacco'},
  energy: {title: 'Энергетические напитки', type: 'energeticheskie-napitki'},
  adult: {title: 'Товары для взрослых', type: 'tovary_dlya_vzroslyh'},
  prescription: {title: 'По рецепту', type: 'prescription_drugs'},
} as const satisfies Readonly<Record<Restriction, {title: string; type: string}>>;

/** A doctor has already asked for the age of those with a prescription. */
export const needsAge = ({restriction}: Pick<Goods, 'restriction'>) =>
  restriction !== null && restriction !== 'prescription';

/** Never brought home: the customer takes it from the shop. */
export const isPickupOnly = ({restriction}: Pick<Goods, 'restriction'>) =>
  restriction === 'alcohol' || restriction === 'tobacco' || restriction === 'prescription';
