import {publicProductOperationApi} from '@lmco/smodule-product-operations';

type Dish = Parameters<typeof publicProductOperationApi.navigateDish>;

export const publicRestaurantProductApi = {
  /** Opens a dish's page, which shows at once what its card knows. */
  openDish: (...dish: Dish) => publicProductOperationApi.navigateDish(...dish),
};
