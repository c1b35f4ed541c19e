type ChosenGroup = {readonly id: string; readonly items: readonly {readonly sku: string}[]};

/** Names a line: the same product with other options is another one. "42a:9b:7,5" */
export const createCompositeId = (
  productId: string | number,
  selectedOptions: readonly ChosenGroup[] = [],
): string =>
  [
    productId,
    ...selectedOptions.map(({id, items}) => `${id}:${items.map(({sku}) => sku).join(',')}`).sort(),
  ].join('');
