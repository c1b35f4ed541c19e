import type * as z from '@lmco/core-schema';
import type {Restaurant, RestaurantOrderedDTO, RestaurantRating} from '@lmco/utils-restaurants';
import {
  mapRestaurantDTO,
  mapRestaurantRating,
  RestaurantOrderedResponseSchema,
} from '@lmco/utils-restaurants';

export const RestaurantsOrderedHttpSchema = {
  key: 'RestaurantsOrdered',
  shape: RestaurantOrderedResponseSchema,
};
export type RestaurantOrderedAnswer = z.infer<typeof RestaurantOrderedResponseSchema>;

/** Contains its ratings, unlike other restaurants. */
export type OrderedRestaurant = Omit<Restaurant, 'storeRating'> & {
  readonly storeRating?: RestaurantRating;
};

export const mapRestaurantOrderedDTO = ({storeRating, ...dto}: RestaurantOrderedDTO): OrderedRestaurant => ({
  ...(mapRestaurantDTO(dto) as Omit<Restaurant, 'storeRating'>),
  ...(storeRating && {storeRating: mapRestaurantRating(storeRating)}),
});

/** Converts the restaurant to the format that its screen needs. */
export const toRestaurant = ({storeRating, ...restaurant}: OrderedRestaurant): Restaurant => ({
  ...restaurant,
  storeRating: storeRating && {innerRating: storeRating.inner, doubleGisRating: storeRating.doubleGis},
});
