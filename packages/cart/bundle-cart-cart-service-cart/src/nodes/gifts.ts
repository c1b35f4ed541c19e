import type {ListedItem} from '@lmco/cart-service';
import {generateGiftItem} from './awaited';
import type {Cluster} from './cart-records';
import type {CartNode, NodesState} from './node';
import {generateSpacerNode} from './plain-nodes';

interface GiftsSection {
  readonly state: NodesState;
  readonly cluster: Cluster;
  readonly giftItems: readonly ListedItem[];
  readonly options?: {readonly hasTopOffset?: boolean; readonly hasBottomOffset?: boolean};
}

/** The gift for the order's sum, whether it is earned yet or not. One that has run out isn't offered. */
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
  const nodes = generateGiftItem({
    state,
    clusterTotalPrice: cluster.aggregations.itemTotal,
    retailerId: cluster.specification.retailerId,
    gift,
    cartItem,
  });
  if (nodes.length === 0) return [];
  return [
    ...(hasTopOffset ? [generateSpacerNode(state, {key: 'before_gift_items_spacer'})] : []),
    ...nodes,
    ...(hasBottomOffset ? [generateSpacerNode(state, {key: `after_gift_items_spacer_${gift.offerId}`})] : []),
  ];
};
