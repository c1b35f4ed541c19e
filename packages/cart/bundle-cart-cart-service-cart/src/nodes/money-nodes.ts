import {CartService} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import {sumRoubles} from '@lmco/core-utils';
import {typography} from '@lmco/dsgn-sstm';
import {orderLines} from '@lmco/smodule-current-order';
import {
  cartSelectors,
  getCartBannerSize,
  getInstallmentModel,
  getPreliminaryInstallmentModel,
  TITLE_SIDE_OFFSETS,
} from '@lmco/smodule-dolyame-installment';
import type {Product} from '@lmco/smodule-products';
import {getLineItemInfo, isPickupOnly} from '@lmco/smodule-products';
import type {Cluster, ClusterStore} from './cart-records';
import {getItemTotal} from './cart-records';
import type {ItemNode} from './item-nodes';
import {getOrCreateNode} from './make-node';
import type {CartNode, NodeOf, NodesState, TotalsRow} from './node';
import {ENodeTypes} from './node';
import {makeMeasureRequest} from './plain-nodes';
import {isPickupCluster} from './sections';
import {t} from './texts';

type FromEnv = Pick<Env, 'state'>;

const TOTALS_ROW_HEIGHT = 20;
const TOTALS_GAP = 12;
const TOTALS_PADDING = 16;

/** Shows the price of the products and the discount. The difference is the price on the button below. */
export const generateTotalsNode = (
  state: NodesState,
  {specification: {storeId}}: Cluster,
  itemNodes: readonly ItemNode[],
  gifts: readonly Product[] = [],
): NodeOf<ENodeTypes.TOTALS> => {
  const {isCartServiceEnabled} = state.data;
  const getPacks = (product: Product): number =>
    isCartServiceEnabled
      ? (CartService.getLocalCartItemByProduct(product)?.packs ?? 0)
      : orderLines.getLinePacks(product);
  const products = itemNodes.filter(({data}) => data.productInStock).map(({data}) => data.product);
  const lines = [...products, ...gifts]
    .map(product => ({product, packs: getPacks(product)}))
    .filter(({packs}) => packs > 0);
  const total =
    (isCartServiceEnabled ? CartService.getTotalPriceByStoreId(storeId) : undefined) ??
    sumRoubles(lines.map(({product, packs}) => getLineItemInfo({packs}, product).total));
  const fullPrice = sumRoubles(lines.map(({product, packs}) => product.originalPrice * packs));
  const discount = Math.max(sumRoubles([fullPrice, -total]), 0);
  const rows: readonly TotalsRow[] = [
    {title: t('totals.goods'), value: sumRoubles([total, discount])},
    ...(discount > 0 ? [{title: t('totals.discount'), value: discount, isDiscount: true}] : []),
  ];
  return getOrCreateNode(state, {
    uniqId: 'totals',
    type: ENodeTypes.TOTALS,
    size: 2 * TOTALS_PADDING + rows.length * TOTALS_ROW_HEIGHT + (rows.length - 1) * TOTALS_GAP,
    letters: rows.length * TOTALS_ROW_HEIGHT,
    data: {rows},
  });
};

/** Shows the instalments of the cart, or the total from which on the customer can pay in instalments. */
export const generateDolyameNodes = (
  state: NodesState,
  cluster: Cluster,
  store: ClusterStore,
  itemNodes: readonly ItemNode[],
  env: FromEnv,
): readonly CartNode[] => {
  const itemTotal = getItemTotal({cluster, store}, state.data.isCartServiceEnabled);
  const isPickup = isPickupCluster(cluster);
  const model = getInstallmentModel(env) ?? getPreliminaryInstallmentModel(env);
  const block = cartSelectors.getInstallmentBlock(model, {
    itemTotal,
    isDelivered: !isPickup,
    hasOlvaBnplAvailable: Boolean(
      isPickup ? store.hasOlvaBnplAvailableForPickup : store.hasOlvaBnplAvailableForByCourier,
    ),
    hasTinkoffDolyameAvailable: false,
    hasAlcoOrPrescriptionDrug: itemNodes.some(({data}) => isPickupOnly(data.product)),
  });
  if (!block.isVisible) return [];
  const {title, diff} = block.data;
  const parts = diff > 0 ? [] : (cluster.bnplSchedule?.items ?? []);
  // The total changes at once, but the server needs a moment to calculate the instalments.
  const isUpdating = diff === 0 && itemTotal !== cluster.aggregations.itemTotal;
  return [
    getOrCreateNode(state, {
      uniqId: 'dolyame',
      type: ENodeTypes.DOLYAME,
      ...getCartBannerSize(isUpdating || parts.length > 0),
      data: {title, parts, isUpdating, analyticParams: {diff}},
      texts: [makeMeasureRequest(title, typography.BodyM, TITLE_SIDE_OFFSETS)],
    }),
  ];
};

/** The instalments are directly below the totals that they refer to. */
export const generateTotalsWithDolyameNodes = (
  state: NodesState,
  cluster: Cluster,
  store: ClusterStore,
  itemNodes: readonly ItemNode[],
  env: FromEnv,
  gifts?: readonly Product[],
): readonly CartNode[] => [
  generateTotalsNode(state, cluster, itemNodes, gifts),
  ...generateDolyameNodes(state, cluster, store, itemNodes, env),
];
