import type {ListedItem} from '@lmco/cart-service';
import {convertToCompatibleIProduct, getMarks} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import {getFavoritesFromEnv} from '@lmco/smodule-favorites';
import {getSnippetMeasureSpecs, getSnippetSize} from '@lmco/smodule-product-card';
import {isPickupOnly} from '@lmco/smodule-products';
import {getItemTexts} from './item-name';
import {getOrCreateNode} from './make-node';
import type {CartItemOptions, CartNode, NodeOf, NodesState} from './node';
import {ENodeTypes} from './node';

const SIMPLE_CART_ITEM_PREFIX = 'small_cart_item';
/** The list's animation recognises the rows of a pickup section by this prefix. */
const PICKUP_CART_ITEM_PREFIX = 'pickup_small_cart_item';

/** Height of the price line below the measured name. */
const PRICE_LINE_HEIGHT = 24;

const DEFAULT_CART_ITEM_OPTIONS: CartItemOptions = {
  isRTE: false,
  isAgeConfirmed: true,
  isCourierDelivery: true,
};

/** Whether the product is never delivered: the store reserves it, and the customer collects it. */
export const isRestrictedItem = ({product}: Pick<ListedItem, 'product'>): boolean =>
  isPickupOnly(getMarks(product));

/** Returns the id of the item's row. The same dish with other options is another row. */
const getItemId = ({offerId, itemOptions}: ListedItem): string =>
  [offerId, ...itemOptions.map(({optionGroupId, productSku}) => `${optionGroupId}:${productSku}`)].join('_');

export type ItemNode = NodeOf<ENodeTypes.SMALL_CART_ITEM>;
export type ItemNodesGenerator = (
  state: NodesState,
  cartItems: readonly ListedItem[],
  retailerId: string,
  options?: Partial<CartItemOptions>,
) => readonly ItemNode[];

/**
 * Returns a function that generates the rows of a section's items, in their order. A store's part of the cart
 * has either only certificates or none.
 */
export const createCartItemNodesSectionGenerator = (
  env: Pick<Env, 'state'>,
  isCertificate = false,
): ItemNodesGenerator => {
  const favorites = getFavoritesFromEnv(env);
  return (state, cartItems, retailerId, initOptions) => {
    const options = {...DEFAULT_CART_ITEM_OPTIONS, ...initOptions};
    const lastInStock = cartItems.findLast(({active}) => active);
    return cartItems.map(item => {
      const product = convertToCompatibleIProduct(item, retailerId);
      const isOfPickupSection = !options.isCourierDelivery && isRestrictedItem(item);
      const isPickupItem = isOfPickupSection && item.active;
      const isLastPickupItemInStock = isPickupItem && item === lastInStock;
      const {title, details} = getItemTexts({product, options});
      return getOrCreateNode(state, {
        uniqId: `${isOfPickupSection ? PICKUP_CART_ITEM_PREFIX : SIMPLE_CART_ITEM_PREFIX}_${getItemId(item)}`,
        type: ENodeTypes.SMALL_CART_ITEM,
        size: getSnippetSize({
          isPrescriptionDrug: product.isPrescriptionDrug,
          hasProductComposition: details !== undefined,
          hasRowWithActionsAndPrice: true,
          isLastPickupItemInStock,
        }),
        letters: PRICE_LINE_HEIGHT,
        data: {
          product,
          productInStock: item.active,
          isCertificate,
          isLiked: favorites[product.sku] ?? false,
          isPickupItem,
          isLastPickupItemInStock,
          options,
        },
        texts: getSnippetMeasureSpecs({
          productName: title,
          isPickupItem,
          productComposition: details,
        }),
      });
    });
  };
};

export const isItemNode = (node: CartNode): node is ItemNode => node.type === ENodeTypes.SMALL_CART_ITEM;

export const getIsLikedStateByProductSku = (nodes: readonly CartNode[], sku: string): boolean =>
  nodes.find((node): node is ItemNode => isItemNode(node) && node.data.product.sku === sku)?.data.isLiked ??
  false;
