import * as account from './account';
import * as orders from './orders';
import * as products from './products';
import * as promotions from './promotions';
import * as restaurants from './restaurants';
import * as shops from './shops';

/** Every endpoint of the service, by name. */
export const Paths = {...account, ...orders, ...products, ...promotions, ...restaurants, ...shops};
