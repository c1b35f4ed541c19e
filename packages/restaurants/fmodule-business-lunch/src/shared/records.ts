import * as z from '@lmco/core-schema';
import type {Product, SelectedOption} from '@lmco/smodule-products';
import {ProductDTOSchema} from '@lmco/smodule-products';

/** As drinks are known to whoever asks for a combo with or without one. */
export const DRINK_TYPE_ID = 4;

const DishTypeSchema = z.object({id: z.number(), name: z.string()});
/** "Суп", "Напиток": what stands in a place of a combo. */
export type DishType = z.infer<typeof DishTypeSchema>;

/** A dish of a restaurant, whole, so that it can be chosen with its options and ordered without another question. */
export const DishSchema = z.extend(ProductDTOSchema, {
  /** The id of its type. */
  type: z.nullish(z.number()),
  /** Something can be chosen with it. */
  withOptions: z.boolean(),
});
export type Dish = Readonly<z.infer<typeof DishSchema>>;

export const DishSetSchema = z.object({dishType: z.nullish(DishTypeSchema), dishes: z.whatFits(DishSchema)});
/** All dishes of one type that a combo of the restaurant may hold. */
export type DishSet = Readonly<z.infer<typeof DishSetSchema>>;

export const DishListHttpSchema = {key: 'BusinessLunchDishList', shape: z.whatFits(DishSetSchema)};

/** One dish of each type, sold together. */
export const ComboDTOSchema = z.object({totalPrice: z.catch(z.number(), 0), dishes: z.array(DishSchema)});
export type ComboDTO = Readonly<z.infer<typeof ComboDTOSchema>>;

/** What one restaurant offers. */
export const BusinessLunchSchema = z.object({
  storeId: z.number(),
  retailerName: z.string(),
  /** How soon the courier can be there; missing when the customer chooses the time. */
  deliveryMinutes: z.nullish(z.object({from: z.number(), to: z.number()})),
  dishSets: z.whatFits(ComboDTOSchema),
});
export type BusinessLunchDTO = Readonly<z.infer<typeof BusinessLunchSchema>>;

/** Answers `{storeId, dishesSku}`, the SKUs of the combo that the customer has now, with another one. */
export const AnotherComboHttpSchema = {
  key: 'BusinessLunchAnotherCombo',
  shape: z.object({dishSet: ComboDTOSchema}),
};
export type AnotherComboAnswer = z.infer<typeof AnotherComboHttpSchema.shape>;

/** With the one combo that is shown, if there is any. */
export type BusinessLunch = Omit<BusinessLunchDTO, 'dishSets'> & {readonly dishSet?: ComboDTO | undefined};

export const convertBusinessLunchDto = ({dishSets, ...lunch}: BusinessLunchDTO): BusinessLunch => ({
  ...lunch,
  dishSet: dishSets[0],
});

/** What fills one place of a combo. */
export type ComboItem = {
  /** Tells it from the same dish in another combo. */
  readonly id: string;
  readonly dish: Dish;
  /** With its groups of options. */
  readonly product?: Product | undefined;
  /** Missing until something was chosen. */
  readonly selectedOptions?: readonly SelectedOption[] | undefined;
};

/** A combo that is being put together. */
export type Combo = {
  readonly storeId: number;
  readonly items: readonly ComboItem[];
  /** The dishes alone. */
  readonly totalPrice: number;
  /** What was chosen with them, on top. */
  readonly optionsPrice: number;
};
