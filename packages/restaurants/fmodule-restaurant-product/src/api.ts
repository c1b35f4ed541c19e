import {publicProductOperationApi} from '@lmco/smodule-product-operations';

type Dish = Parameters<typeof publicProductOperationApi.navigateDish>;

export const publicRestaurantProductApi = {
  /** Opens the screen of a dish, which shows at once what the card knows. */
  openDish: (...dish: Dish) => publicProductOperationApi.navigateDish(...dish),
};
