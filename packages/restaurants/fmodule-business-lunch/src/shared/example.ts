import {makeProductDTO} from '@lmco/smodule-products';

/** For tests: a dish with this price, and a portion to choose for each given surcharge. */
export const makeDish = (sku: string, price: number, portions: readonly number[] = []) => ({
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
