type ChosenGroup = {readonly id: string; readonly items: readonly {readonly sku: string}[]};

/** Returns the id of a line, such as "42a:9b:7,5". The same product with other options is another line. */
export const createCompositeId = (
  productId: string | number,
  selectedOptions: readonly ChosenGroup[] = [],
): string =>
  [
    productId,
    ...selectedOptions.map(({id, items}) => `${id}:${items.map(({sku}) => sku).join(',')}`).sort(),
  ].join('');
