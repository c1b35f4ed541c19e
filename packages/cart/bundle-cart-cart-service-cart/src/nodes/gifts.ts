import type {GiftOffer, ListedItem} from '@lmco/cart-service';
import type {GiftPlace} from '@lmco/smodule-gift-from-order-amount';
import {GIFT_ITEM_HEIGHT, toGiftProduct} from '@lmco/smodule-gift-from-order-amount';
import type {Cluster} from './cart-records';
import {getOrCreateNode} from './make-node';
import type {CartNode, NodeOf, NodesState} from './node';
import {ENodeTypes} from './node';
import {generateSpacerNode} from './plain-nodes';

const TEXT_HEIGHT = 40;

interface GiftItem {
  readonly state: NodesState;
  readonly place: GiftPlace;
  readonly gift: GiftOffer;
}

/**
 * The node doesn't contain whether the gift is taken. The row reads that itself, so it changes at once with a
 * press.
 */
export const generateGiftItem = ({state, place, gift}: GiftItem): NodeOf<ENodeTypes.GIFT_ITEM> =>
  getOrCreateNode(state, {
    uniqId: `gift_item_${gift.offerId}`,
    type: ENodeTypes.GIFT_ITEM,
    size: GIFT_ITEM_HEIGHT,
    letters: TEXT_HEIGHT,
    data: {product: toGiftProduct(gift, place), minCartPrice: gift.minCartPrice},
  });

export const isGiftNode = (node: CartNode): node is NodeOf<ENodeTypes.GIFT_ITEM> =>
  node.type === ENodeTypes.GIFT_ITEM;

interface GiftsSection {
  readonly state: NodesState;
  readonly cluster: Cluster;
  readonly giftItems: readonly ListedItem[];
  readonly options?: {readonly hasTopOffset?: boolean; readonly hasBottomOffset?: boolean};
}

/** Generates the gift for a large order, whether or not it is earned yet. A sold out gift isn't offered. */
export const generateGiftsSection = ({
  state,
  cluster,
  giftItems,
  options: {hasTopOffset = true, hasBottomOffset = true} = {},
}: GiftsSection): readonly CartNode[] => {
  const gift = cluster.gifts?.[0];
  if (!gift) return [];
  const cartItem = giftItems.find(({product, offerId}) => product.gift && offerId === gift.offerId);
  if (cartItem && !cartItem.active) return [];
  const {storeId = '', retailerId} = cluster.specification;
  return [
    ...(hasTopOffset ? [generateSpacerNode(state, {key: 'before_gift_items_spacer'})] : []),
    generateGiftItem({state, place: {storeId, retailerId}, gift}),
    ...(hasBottomOffset ? [generateSpacerNode(state, {key: `after_gift_items_spacer_${gift.offerId}`})] : []),
  ];
};
