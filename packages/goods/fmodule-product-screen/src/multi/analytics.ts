import type {ProductGroup} from '@lmco/smodule-products';
import type {Variant} from './messages';

export const getMulticardBlockViewedParams = (productSku: string, groups: readonly ProductGroup[]) => ({
  productSku,
  groups: groups.map(({key, values}) => ({key, count: values.length})),
});

export const getMulticardOptionClickedParams = (
  productSku: string,
  groups: readonly ProductGroup[],
  clicked: Variant,
) => ({
  productSku,
  group: groups.find(({values}) => values.some(({productId}) => productId === clicked.productId))?.key,
  value: clicked.value,
  productId: clicked.productId,
});
