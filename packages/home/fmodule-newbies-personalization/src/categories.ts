/**
 * Categories that a customer can choose, in the order of the grid. The server knows each as a customer
 * segment.
 */
export const PERSONALIZATION_CATEGORIES = [
  'grocery_survey',
  'rte_survey',
  'pharmacy_survey',
  'alcohol_survey',
  'electronics_survey',
  'zoo_survey',
  'cosmetics_survey',
  'for_kids_survey',
  'flowers_survey',
  'chancellery_survey',
  'adult_survey',
  'for_home_survey',
  'hobby_survey',
  'chemicals_survey',
  'clothes_survey',
  'jewelry_survey',
  'auto_goods_survey',
  'sport_survey',
  'garden_survey',
  'digital_goods_survey',
] as const;

export type CategorySlug = (typeof PERSONALIZATION_CATEGORIES)[number];

/** Enough choices to tell customers apart, and few enough for each to mean something. */
export const MAX_CATEGORIES_COUNT = 5;
