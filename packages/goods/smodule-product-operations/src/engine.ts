import type {ProductPlace} from '@lmco/cart-service';
import {CartService} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import {stateProvider} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {
  getCurrentOrderFromEnv,
  getCurrentOrderFromStateProvider,
  getShippingMethodOfStore,
  orderLines,
} from '@lmco/smodule-current-order';
import type {Product} from '@lmco/smodule-products';
import type {AddedParams} from './analytics-params';

// These functions hide which of the two implementations of the cart is in use.

/**
 * Packs of a product in the cart of its store, including all variants. A component that reads this is
 * notified of changes.
 */
export const getPacks = (place: ProductPlace): number =>
  CartService.isEnabled ? CartService.getPacks(place) : orderLines.getPacks(place);

/**
 * The price of a dish's packs with their selected options. `undefined` if the price of the dish already says
 * it.
 */
export const getChosenTotal = (product: Product): number | undefined => {
  if (product.options.length === 0 || !CartService.isEnabled) return undefined;
  const prices = new Map(
    product.options.flatMap(({id, items}) => items.map(({sku, price}) => [`${id} ${sku}`, price ?? 0])),
  );
  const lines = CartService.getLocalCartItemsBySelectorIgnoreOptions(product).map(
    ({packs, selectedOptions}) =>
      selectedOptions.reduce(
        (price, {optionGroupId, productSku}) => price + (prices.get(`${optionGroupId} ${productSku}`) ?? 0),
        product.price,
      ) * packs,
  );
  return lines.length > 0 ? lines.reduce((sum, line) => sum + line) : undefined;
};

/**
 * The cart line that a plus or a minus changes, with its packs. Its options may differ from those of the
 * product.
 */
export const findLine = (product: Product): {readonly product: Product; readonly packs: number} =>
  CartService.isEnabled ? CartService.findLine(product) : orderLines.findLine(product);

/** The packs with exactly the options of the product. */
export const getLinePacks = (product: Product): number =>
  CartService.isEnabled
    ? (CartService.getLocalCartItemByProduct(product)?.packs ?? 0)
    : orderLines.getLinePacks(product);

export const isForPickup = ({storeId}: Product): boolean => {
  const method = CartService.isEnabled
    ? CartService.getShippingMethodKindOf(storeId)
    : getShippingMethodOfStore(getCurrentOrderFromStateProvider(stateProvider), Number(storeId));
  return method?.toLowerCase() === EShippingMethodKind.PICKUP;
};

export const changePacks = (product: Product, packs: number, added: AddedParams = {}): void => {
  const {source, sourceType} = added as {readonly source?: string; readonly sourceType?: string};
  if (CartService.isEnabled) CartService.setPacks(product, packs);
  else orderLines.setPacks(product, packs, {source, sourceType});
};

type OrderedProduct = ProductPlace & {readonly productId: number | string};

/** Whether the product is in the cart, whatever its options are. */
export const checkIfProductExists = (
  isCartServiceEnabled: boolean,
  env: Pick<Env, 'state'>,
  {productId, ...place}: OrderedProduct,
): boolean =>
  isCartServiceEnabled
    ? CartService.getLocalCartItemsAggregationByProduct(place) !== undefined
    : (getCurrentOrderFromEnv(env)?.shipments.some(({lineItems}) =>
        lineItems.some(line => String(line.productId) === String(productId)),
      ) ?? false);
