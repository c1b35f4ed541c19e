import type {ListedItem} from '@lmco/cart-service';
import {CartService, getGroupedOptions} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import {IconNames} from '@lmco/dsgn-sstm';
import {getCurrentOrderEntityByOptions} from '@lmco/smodule-product-operations';
import {getPickupKind} from '@lmco/smodule-products';
import type {Cluster, ClusterGroup, ClusterRetailer} from './cart-records';
import {generateGiftsSection} from './gifts';
import type {ItemNode, ItemNodesGenerator} from './item-nodes';
import {isRestrictedItem} from './item-nodes';
import type {CartItemOptions, CartNode, NodesState} from './node';
import {EShipmentType} from './node';
import {generateOutOfStockTitleNode, generatePickupSectionHeaderNode} from './plain-nodes';
import {t} from './texts';

type FromEnv = Pick<Env, 'state'>;

/** The shipping category of certificates. They are sent by email, whichever retailer sells them. */
const CERTIFICATES = 'CERTIFICATES';

const shipmentTypes: Readonly<Record<string, readonly [byCourier: EShipmentType, pickup: EShipmentType]>> = {
  GROCERY: [EShipmentType.DEFAULT, EShipmentType.DEFAULT_PICKUP],
  PHARM: [EShipmentType.PHARM, EShipmentType.PHARM_PICKUP],
  RESTAURANT: [EShipmentType.RESTAURANT, EShipmentType.RESTAURANT_PICKUP],
};

export const isPickupCluster = ({specification}: Pick<Cluster, 'specification'>): boolean =>
  specification.shippingMethodKind === 'PICKUP';

export const getShipmentType = (
  cluster: Pick<Cluster, 'specification'>,
  retailer: Pick<ClusterRetailer, 'vertical'>,
  groups: readonly Pick<ClusterGroup, 'specification'>[],
): EShipmentType => {
  if (groups.some(({specification}) => specification.shippingCategoryId === CERTIFICATES))
    return EShipmentType.DIGITAL;
  const [byCourier, pickup] = shipmentTypes[retailer.vertical ?? 'GROCERY'] ?? [EShipmentType.DEFAULT];
  return isPickupCluster(cluster) && pickup ? pickup : byCourier;
};

export interface ItemsByStatus {
  readonly activeItems: readonly ListedItem[];
  readonly inactiveItems: readonly ListedItem[];
}

/**
 * Splits the items into available and sold out ones. Both keep the order of the cart, but products only for
 * pickup come last.
 */
export const getCartItemsByActiveStatus = ({
  cartItems,
  state,
  env,
  isCourierDelivery = true,
}: {
  readonly cartItems: readonly ListedItem[];
  readonly state: {
    readonly data: Pick<NodesState['data'], 'isCartServiceEnabled' | 'isGiftFromOrderFlowEnabled'>;
  };
  readonly env: FromEnv;
  readonly isCourierDelivery?: boolean;
}): ItemsByStatus => {
  const {isCartServiceEnabled, isGiftFromOrderFlowEnabled} = state.data;
  // An item that the customer has just removed disappears at once, without waiting for the server.
  const isInCart = (item: ListedItem): boolean => {
    const {storeId, retailerSku, itemOptions, offerId} = item;
    if (isCartServiceEnabled) {
      const selector = {storeId, retailerSku, options: itemOptions};
      return (CartService.getLocalCartItemBySelector(selector)?.packs ?? 0) > 0;
    }
    if (isCourierDelivery && isRestrictedItem(item)) return true;
    const options = getGroupedOptions(itemOptions);
    return getCurrentOrderEntityByOptions(env, {id: offerId, options}).count > 0;
  };
  const shown = cartItems
    .filter(item => !(isGiftFromOrderFlowEnabled && item.product.gift) && isInCart(item))
    .sort((a, b) => Number(isRestrictedItem(a)) - Number(isRestrictedItem(b)));
  return {
    activeItems: shown.filter(({active}) => active),
    inactiveItems: shown.filter(({active}) => !active),
  };
};

const TITLE_OPTIONS = {topOffset: 0, bottomOffset: 16};

/**
 * Adds the headings of a section: one above available products that are only for pickup, and one above
 * everything that is sold out.
 */
export const addAdditionalNodesBetweenCartItems = (
  state: NodesState,
  itemNodes: readonly ItemNode[],
  isCertificateMode = false,
): readonly CartNode[] => {
  const [first] = itemNodes;
  const firstSoldOut = itemNodes.find(({data}) => !data.productInStock);
  return itemNodes.flatMap((node): readonly CartNode[] => {
    const {product, productInStock, isCertificate, isPickupItem} = node.data;
    const kind = getPickupKind([product]);
    if (node === first && productInStock && isPickupItem)
      return [
        kind === 'drug'
          ? generatePickupSectionHeaderNode({
              state,
              uniqId: 'prescription',
              title: t('cartPickupSectionHeaders.pickupFromPharmacy'),
              headerMainIcon: IconNames.deliveryPrescription24,
              hasInfoButton: false,
            })
          : generatePickupSectionHeaderNode({
              state,
              uniqId: 'alcohol',
              title: t('cartPickupSectionHeaders.reserveInStore'),
              headerMainIcon: IconNames.notificationinfo1824,
              hasInfoButton: true,
            }),
        node,
      ];
    if (node !== firstSoldOut) return [node];
    const kinds = {
      certificate: isCertificate && isCertificateMode,
      prescription: kind === 'drug',
      alcohol: kind !== undefined,
      simple: true,
    };
    const type = Object.entries(kinds).find(([, isOfKind]) => isOfKind)![0];
    const isPickup = !node.data.options.isCourierDelivery;
    return [generateOutOfStockTitleNode({type, isPickup, state, options: TITLE_OPTIONS}), node];
  });
};

export interface ItemsSection {
  readonly state: NodesState;
  readonly cluster: Cluster;
  readonly retailerId: string;
  /** Available items come first. */
  readonly cartItems: readonly ListedItem[];
  readonly giftItems: readonly ListedItem[];
  readonly isLastSection: boolean;
  readonly isCertificateMode?: boolean;
  readonly options: Partial<CartItemOptions>;
  readonly generateCartItemNodesSection: ItemNodesGenerator;
}

/** Generates one section of items. The gift for a large order follows the last section. */
export const generateComposedCartItemsNode = ({
  state,
  cluster,
  retailerId,
  cartItems,
  giftItems,
  isLastSection,
  isCertificateMode,
  options,
  generateCartItemNodesSection,
}: ItemsSection): readonly CartNode[] => [
  ...addAdditionalNodesBetweenCartItems(
    state,
    generateCartItemNodesSection(state, cartItems, retailerId, options),
    isCertificateMode,
  ),
  ...(isLastSection && state.data.isGiftFromOrderFlowEnabled
    ? generateGiftsSection({
        state,
        cluster,
        giftItems,
        options: {hasTopOffset: false, hasBottomOffset: false},
      })
    : []),
];
