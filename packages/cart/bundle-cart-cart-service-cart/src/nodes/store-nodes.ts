import type {Env} from '@lmco/core-runtime';
import {constants, EPaddings} from '@lmco/dsgn-sstm';
import {
  SHIPPING_METHOD_BUTTONS_DEFAULT,
  SHIPPING_METHOD_BUTTONS_PICKUP_POINT,
} from '@lmco/fmodule-cart-service-shipping-method-switcher';
import {selectBannerLinks, selectIsRetailerHasPickupPointFromModule} from '@lmco/smodule-pickup-points';
import type {Cluster, ClusterDetails, ClusterRetailer, ClusterStore} from './cart-records';
import {getDeliveryAddress} from './cart-records';
import {getOrCreateNode} from './make-node';
import type {CartNode, NodeData, NodeOf, NodesState} from './node';
import {ENodeTypes} from './node';
import {generateGoToRetailerNode, generateInfoBannerNode, generateSpacerNode} from './plain-nodes';
import {isPickupCluster} from './sections';
import {t} from './texts';

type FromEnv = Pick<Env, 'state'>;

const HEADER_HEIGHT = 48;

/** Shows the delivery address, or the address of the store for pickup. */
export const generateShipmentHeaderNode = (
  state: NodesState,
  env: FromEnv,
  {cart, cluster, store}: ClusterDetails,
): NodeOf<ENodeTypes.SMALL_SHIPMENT_HEADER_REDESIGN> => {
  const {street, building} = getDeliveryAddress(cart, env);
  const isPickup = isPickupCluster(cluster);
  const title = isPickup ? (store.address ?? '') : [street, building].filter(Boolean).join(', ');
  return getOrCreateNode(state, {
    uniqId: 'shipment_header',
    type: ENodeTypes.SMALL_SHIPMENT_HEADER_REDESIGN,
    size: HEADER_HEIGHT,
    data: {title, isPickup, isShareCartEnabled: state.data.isCartServiceEnabled},
  });
};

export const isShippingMethodActive = ({activeShippingMethods}: ClusterStore, way: string): boolean =>
  activeShippingMethods?.some(({kind}) => kind === way) ?? true;

const SWITCHER_HEIGHT = 40;
const SWITCHER_OPTIONS = {paddingTop: EPaddings.x8, paddingBottom: EPaddings.x8};

/** The tabs for delivery and pickup, as the customer has just pressed them. */
export const createCartShippingSwitcherNode =
  (hasPickupPoints: boolean) =>
  (state: NodesState): NodeOf<ENodeTypes.CART_SHIPPING_SWITCHER> =>
    getOrCreateNode(state, {
      uniqId: 'cart_shipping_switcher',
      type: ENodeTypes.CART_SHIPPING_SWITCHER,
      size: SWITCHER_HEIGHT + SWITCHER_OPTIONS.paddingTop + SWITCHER_OPTIONS.paddingBottom,
      data: {
        tabsItems: hasPickupPoints ? SHIPPING_METHOD_BUTTONS_PICKUP_POINT : SHIPPING_METHOD_BUTTONS_DEFAULT,
        selectedIndex: state.data.optimisticSelectedTabIdx,
        options: SWITCHER_OPTIONS,
      },
    });

/** If the current order keeps the cart, all its products have the same delivery method. */
const generateOrderSwitcherNode = (
  state: NodesState,
  {id}: ClusterStore,
): NodeOf<ENodeTypes.SHIPPING_SWITCHER> =>
  getOrCreateNode(state, {
    uniqId: 'shipping_switcher',
    type: ENodeTypes.SHIPPING_SWITCHER,
    size: SWITCHER_HEIGHT + SWITCHER_OPTIONS.paddingTop + SWITCHER_OPTIONS.paddingBottom,
    data: {currentClusterStoreId: id, options: SWITCHER_OPTIONS},
  });

/** Generates the switcher if the store offers the other delivery method too. */
export const generateSwitcherNodes = (
  state: NodesState,
  cluster: Cluster,
  store: ClusterStore,
): readonly CartNode[] => {
  const otherDeliveryMethod = isPickupCluster(cluster) ? 'BY_COURIER' : 'PICKUP';
  if (!isShippingMethodActive(store, otherDeliveryMethod)) return [];
  if (!state.data.isCartServiceEnabled) return [generateOrderSwitcherNode(state, store)];
  return [createCartShippingSwitcherNode(selectIsRetailerHasPickupPointFromModule(store.retailerId))(state)];
};

/** If there is no other delivery method, only another address helps. */
const getUnavailableMethodTexts = (isPickup: boolean, store: ClusterStore) => {
  if (isPickup) return ['titlePickup', 'shouldChangeToDeliveryOrSelectAnotherStore'] as const;
  return isShippingMethodActive(store, 'PICKUP')
    ? (['titleDeliver', 'shouldChangeToPickup'] as const)
    : (['titleOutOfReach', 'shouldChangeAddress'] as const);
};

export const generateCanNotCheckoutInfoBannerNode = (
  state: NodesState,
  cluster: Cluster,
  store: ClusterStore,
): readonly CartNode[] => {
  if (
    !state.data.isCartServiceEnabled ||
    isShippingMethodActive(store, cluster.specification.shippingMethodKind)
  )
    return [];
  const [title, description] = getUnavailableMethodTexts(isPickupCluster(cluster), store);
  return [
    generateInfoBannerNode(state, {
      title: t(`goToCheckoutInfoBanners.${title}`),
      description: t(`goToCheckoutInfoBanners.${description}`),
    }),
  ];
};

type CutleryState = {readonly data: NodeData[ENodeTypes.CUTLERY_NOTIFICATION]};

/** Keeps the row's place if the cart opens before the cutlery feature has loaded. */
const LOADING_CUTLERY: CutleryState = {
  data: {cutleriesAmount: 0, isEnabled: false, isAtMaximum: false, isAtMinimum: false, isLoading: true},
};

const CUTLERY_HEIGHT = 64;
const CUTLERY_TEXT_HEIGHT = 20;

const generateCutleryNode = (
  state: NodesState,
  env: FromEnv,
  instanceId: string | undefined,
): NodeOf<ENodeTypes.CUTLERY_NOTIFICATION> => {
  const cutlery =
    instanceId === undefined ? LOADING_CUTLERY : (env.state.get(instanceId) as CutleryState | undefined);
  if (!cutlery) throw new Error('Cart cutlery state is undefined, check module initialization');
  const {cutleriesAmount, isEnabled, isAtMaximum, isAtMinimum, isLoading} = cutlery.data;
  return getOrCreateNode(state, {
    uniqId: 'cutlery',
    type: ENodeTypes.CUTLERY_NOTIFICATION,
    size: CUTLERY_HEIGHT,
    letters: CUTLERY_TEXT_HEIGHT,
    data: {cutleriesAmount, isEnabled, isAtMaximum, isAtMinimum, isLoading},
  });
};

/** Generates the button back to the store, and for a restaurant the question about cutlery. */
export const generateComposedGoToRetailerNodes = (
  state: NodesState,
  {vertical}: Pick<ClusterRetailer, 'vertical'>,
  env: FromEnv,
  isPickup?: boolean,
): readonly CartNode[] => {
  const {cartCutleryModuleId} = state.data.depsFeatureModuleIds;
  return [
    generateGoToRetailerNode(state, isPickup),
    generateSpacerNode(state, {key: 'cutlerySpacer'}),
    ...(vertical === 'RESTAURANT' && cartCutleryModuleId !== null
      ? [generateCutleryNode(state, env, cartCutleryModuleId)]
      : []),
  ];
};

const BANNER_PADDING = EPaddings.x4;

/** Shows that orders of this retailer can also be collected at pickup points. */
export const generatePickupPointNodes = (
  state: NodesState,
  {retailerId}: ClusterStore,
  isDelivery: boolean,
): readonly CartNode[] => {
  const banner = selectBannerLinks()?.[isDelivery ? 'cartDelivery' : 'cartPickup'];
  if (!banner || !selectIsRetailerHasPickupPointFromModule(retailerId)) return [];
  const {uri, aspectRatio} = banner;
  return [
    getOrCreateNode(state, {
      uniqId: 'pickup_point_banner',
      type: ENodeTypes.PICKUP_POINT_BANNER,
      size: constants.windowWidth / aspectRatio + 2 * BANNER_PADDING,
      data: {uri, aspectRatio, isDelivery, retailerId},
    }),
  ];
};
