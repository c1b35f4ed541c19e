import {camelCase} from '@lmco/core-utils';
import type {FeedProduct} from '@lmco/smodule-product-list-paginator';
import {convertDtoWithAdsToProduct} from '@lmco/smodule-product-list-paginator';
import {createMapStoreDtoWithOptFields} from '@lmco/smodule-stores';
import type {StoresWithProductsAnswer} from './server';
import type {FoundPages, FoundStore} from './state';

const mapStore = createMapStoreDtoWithOptFields();

/**
 * Returns the products of each store by its id. A server that writes keys in camel case also removes the
 * dashes from uuids.
 */
export const prepareProducts = ({
  stores,
  products,
}: Pick<StoresWithProductsAnswer, 'stores' | 'products'>): ReadonlyMap<number, readonly FeedProduct[]> =>
  new Map(
    stores.map(({id, uuid}) => [
      id,
      (products[uuid] ?? products[camelCase(uuid)] ?? []).map(dto =>
        convertDtoWithAdsToProduct(dto, undefined, id),
      ),
    ]),
  );

/** Adds a page of stores to the previous ones. A store that has moved between pages is listed once. */
export const appendStores = (answer: StoresWithProductsAnswer, before?: FoundPages): FoundPages => {
  const products = prepareProducts(answer);
  const knownIds = new Set(before?.stores.map(({serverId}) => serverId));
  const added = answer.stores.flatMap((dto): FoundStore[] => {
    const goods = products.get(dto.id) ?? [];
    return goods.length === 0 || knownIds.has(dto.id) ? [] : [{...dto, ...mapStore(dto), products: goods}];
  });
  return {stores: [...(before?.stores ?? []), ...added], meta: answer.meta};
};
