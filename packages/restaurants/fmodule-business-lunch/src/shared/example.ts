import {makeProductDTO} from '@lmco/smodule-products';
import type {Dish} from './records';

/** For tests: a dish of that price, with a portion to choose for each surcharge that is given. */
export const makeDish = (sku: string, price: number, portions: readonly number[] = []): Dish => ({
  ...makeProductDTO({
    sku,
    price,
    options:
      portions.length > 0
        ? [
            {
              id: 'portion',
              title: 'Порция',
              minItems: 1,
              maxItems: 1,
              items: portions.map(extra => ({sku: `${sku}-${extra}`, name: `+${extra}`, price: extra})),
            },
          ]
        : [],
  }),
  type: undefined,
  withOptions: portions.length > 0,
});
