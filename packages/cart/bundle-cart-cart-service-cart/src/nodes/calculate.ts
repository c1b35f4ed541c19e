import {CartService} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import {EPaddings} from '@lmco/dsgn-sstm';
import {getIsAgeConfirmed} from '@lmco/smodule-adult';
import {areMergeTargetsLoading} from '@lmco/smodule-cart-additional-orders';
import {getIsInternetReachableFromEnv} from '@lmco/smodule-net-info';
import {getPickupKind} from '@lmco/smodule-products';
import {generateAdditionalOrderNodes} from './additional-order-nodes';
import {generateAdsShelfNode} from './ads-nodes';
import {generateLoyaltyNodes, generateRetailerAccrualsNodes} from './benefit-nodes';
import type {ClusterDetails} from './cart-records';
import {getCartItems, getClusterDetails, readExtendedCart} from './cart-records';
import {isGiftNode} from './gifts';
import type {ItemNode} from './item-nodes';
import {createCartItemNodesSectionGenerator, isItemNode, isRestrictedItem} from './item-nodes';
import {generateTotalsWithDolyameNodes} from './money-nodes';
import type {CartNode, NodesState} from './node';
import {ENodeTypes, EPickupNotificationType, EShipmentType} from './node';
import {
  generatePaymentNotificationNode,
  generatePickupNotificationNode,
  generateSpacerNode,
} from './plain-nodes';
import {createRecsNodeGenerator} from './recs-nodes';
import {
  generateComposedCartItemsNode,
  getCartItemsByActiveStatus,
  getShipmentType,
  isPickupCluster,
} from './sections';
import {
  generateCanNotCheckoutInfoBannerNode,
  generateComposedGoToRetailerNodes,
  generatePickupPointNodes,
  generateShipmentHeaderNode,
  generateSwitcherNodes,
} from './store-nodes';
import {t} from './texts';

type TabEnv = Pick<Env, 'state'> & {readonly flags: {readonly clusterId: string}};

const getGroups = ({cart, cluster}: ClusterDetails) =>
  cart.cart.groups.filter(({id}) => cluster.groupIds.includes(id));

/**
 * Generates the rows of the store's items. For pickup, products that can't be delivered have a section of
 * their own: alcohol comes first, prescription drugs last.
 */
const generateItems = (
  state: NodesState,
  env: TabEnv,
  details: ClusterDetails,
  shipmentType: EShipmentType,
): readonly CartNode[] => {
  const {cart, cluster, retailer} = details;
  const isCourierDelivery = !isPickupCluster(cluster);
  const cartItems = getCartItems(cart, cluster.id);
  const {activeItems, inactiveItems} = getCartItemsByActiveStatus({cartItems, state, env, isCourierDelivery});
  const items = [...activeItems, ...inactiveItems];
  const isPharmacy = shipmentType === EShipmentType.PHARM_PICKUP;
  const restricted = items.filter(isRestrictedItem);
  const simple = items.filter(item => !isRestrictedItem(item));
  const sections = isCourierDelivery ? [items] : isPharmacy ? [simple, restricted] : [restricted, simple];
  const isDigital = shipmentType === EShipmentType.DIGITAL;
  const generateCartItemNodesSection = createCartItemNodesSectionGenerator(env, isDigital);
  return sections
    .filter(section => section.length > 0)
    .flatMap((section, index, {length}) =>
      generateComposedCartItemsNode({
        state,
        cluster,
        retailerId: retailer.id,
        cartItems: section,
        giftItems: cartItems.filter(({product}) => product.gift),
        isLastSection: index === length - 1,
        isCertificateMode: isDigital && !isCourierDelivery,
        options: {
          isCourierDelivery,
          isAgeConfirmed: getIsAgeConfirmed(env),
          isRTE: retailer.vertical === 'RESTAURANT',
        },
        generateCartItemNodesSection,
      }),
    );
};

/**
 * Generates a notice about products that can't be shown without a connection, because another phone may have
 * added them.
 */
const generateHiddenNotice = (
  state: NodesState,
  env: TabEnv,
  {cart, store}: ClusterDetails,
): readonly CartNode[] => {
  if (getIsInternetReachableFromEnv(env)) return [];
  const {length: count} = CartService.getUnlistedLines().filter(({storeId, item}) =>
    storeId === store.id ? !item : !cart.stores.some(({id}) => id === storeId),
  );
  return count > 0 ? [generatePaymentNotificationNode(state, t('hidden', {count}), false, 'hidden')] : [];
};

/** Explains why a courier won't deliver products that are only for pickup. */
const generatePickupNotices = (
  state: NodesState,
  itemNodes: readonly ItemNode[],
  isCourierDelivery: boolean,
): readonly CartNode[] => {
  const products = isCourierDelivery ? itemNodes.map(({data}) => data.product) : [];
  const kind = getPickupKind(products);
  const {ALCO, PHARM} = EPickupNotificationType;
  return kind
    ? [generatePickupNotificationNode(state, t(`pickupNotification.${kind}`), kind === 'drug' ? PHARM : ALCO)]
    : [];
};

const RECS_OPTIONS = {maxProducts: 12};

const isGapBetweenCards = (node: CartNode | undefined): boolean =>
  node?.type === ENodeTypes.SPACER && !node.data.isSecondaryColor;

/** Padding at the top of the white card. Not needed with a switcher, which has its own. */
const CARD_TOP_PADDING = {key: 'island_top', height: EPaddings.x8, isSecondaryColor: true};

/** Merges neighbouring gaps into one. */
const mergeNeighbouringGaps = (nodes: readonly CartNode[]): readonly CartNode[] =>
  nodes.filter((node, index) => !isGapBetweenCards(node) || !isGapBetweenCards(nodes[index - 1]));

/**
 * Returns all rows of a store's cart, from top to bottom. The list is empty if there are no products, and
 * null if the store is no longer in the cart.
 */
export const calculateNodes = (state: NodesState, env: TabEnv): readonly CartNode[] | null => {
  const details = getClusterDetails(readExtendedCart(state, env), env.flags.clusterId);
  if (!details) return null;
  const {cluster, retailer, store} = details;
  const isPickup = isPickupCluster(cluster);
  const shipmentType = getShipmentType(cluster, retailer, getGroups(details));
  const items = generateItems(state, env, details, shipmentType);
  const itemNodes = items.filter(isItemNode);
  if (itemNodes.length === 0) return [];

  /** Puts rows into a white card of their own. */
  const inSeparateCard = (key: string, nodes: readonly CartNode[]): readonly CartNode[] =>
    nodes.length > 0 ? [generateSpacerNode(state, {key}), ...nodes] : [];

  const switcher = generateSwitcherNodes(state, cluster, store);
  const gifts = items.filter(isGiftNode).map(({data}) => data.product);
  // Rows below the offer to add to an order appear together with it. Otherwise the offer would push them
  // down.
  const isOfferAwaited = !isPickup && state.data.recs === 'awaited' && areMergeTargetsLoading(env);
  const lower = isOfferAwaited
    ? []
    : [
        ...inSeparateCard('recs_spacer', createRecsNodeGenerator({retailer}, RECS_OPTIONS)(state)),
        // These rows load late, so they come last. Above the recommendations, they would push these down.
        ...inSeparateCard('loyalty_spacer', generateLoyaltyNodes(state, env)),
        ...inSeparateCard('retailer_accruals_spacer', generateRetailerAccrualsNodes(state, env)),
        ...inSeparateCard('ads_shelf_padding', generateAdsShelfNode(state)),
        ...generatePickupPointNodes(state, store, !isPickup),
      ];
  const banners = generateCanNotCheckoutInfoBannerNode(state, cluster, store);
  return mergeNeighbouringGaps([
    generateShipmentHeaderNode(state, env, details),
    ...banners,
    ...(banners.length > 0 ? [generateSpacerNode(state, {key: 'banner_spacer'})] : []),
    ...(switcher.length > 0 ? switcher : [generateSpacerNode(state, CARD_TOP_PADDING)]),
    ...generatePickupNotices(state, itemNodes, !isPickup),
    ...items,
    ...generateComposedGoToRetailerNodes(state, retailer, env, isPickup),
    ...(shipmentType === EShipmentType.PHARM_PICKUP
      ? [generatePaymentNotificationNode(state, t('paymentNotification'), false)]
      : []),
    ...generateHiddenNotice(state, env, details),
    ...inSeparateCard(
      'totals_spacer',
      generateTotalsWithDolyameNodes(state, cluster, store, itemNodes, env, gifts),
    ),
    ...inSeparateCard('additional_order_spacer', generateAdditionalOrderNodes(state, env, cluster)),
    ...lower,
  ]);
};
