import type {SpawnAnswer, Update} from '@lmco/core-runtime';
import {
  answerType,
  makeDispatchEffect,
  makeDisposeModuleEffect,
  makeWhileAliveEffect,
  next,
  none,
  pair,
} from '@lmco/core-runtime';
import {isEqual} from '@lmco/core-utils';
import {publicCashbackLadderApi} from '@lmco/fmodule-cashback-ladder';
import {publicOlvaPrimeSaleBannerApi} from '@lmco/fmodule-olva-prime-sale-banner';
import {publicPLRetailerAccrualsApi} from '@lmco/fmodule-pl-retailer-accruals';
import {getCartItems, readExtendedCart} from '../nodes/cart-records';
import type {CartNode} from '../nodes/node';
import {ENodeTypes} from '../nodes/node';
import {isBelowScreenEdge} from './ads';
import type {TabEnv} from './env';
import {getCartDetails} from './env';
import {tabMsgs} from './messages';
import type {TabState} from './state';
import {StateType, updateStateValues} from './state';

/** The data of a store's part of the cart that bonuses depend on. */
export type BenefitCart = {
  /** In roubles, as the server has calculated it. */
  readonly shipmentTotal: number;
  readonly hasAlcohol: boolean;
  readonly vertical: string;
  readonly retailerSlug: string;
};

const features = {
  cashbackLadderModuleId: publicCashbackLadderApi,
  olvaPrimeSaleBannerModuleId: publicOlvaPrimeSaleBannerApi,
  plRetailerAccuralsModuleId: publicPLRetailerAccrualsApi,
};
export type BenefitFeature = keyof typeof features;
const names = Object.keys(features) as readonly BenefitFeature[];

const describeCart = (state: TabState, env: TabEnv): BenefitCart | undefined => {
  const details = getCartDetails(env, state);
  if (!details) return undefined;
  const {cluster, retailer} = details;
  const items = getCartItems(readExtendedCart(state, env), cluster.id);
  return {
    shipmentTotal: cluster.aggregations.itemTotal,
    hasAlcohol: items.some(({product}) => product.alcohol === true),
    vertical: retailer.vertical ?? '',
    retailerSlug: retailer.slug ?? '',
  };
};

/**
 * Starts the bonus features when the customer first sees the cart, and tells them about changes while it is
 * visible. Each return tells them again, so that they can retry after a failure.
 */
export const updateBenefits = (state: TabState, env: TabEnv, isReturn: boolean): Update<TabState> => {
  const {isTabFocused, isCartFocused, benefitCart: sentCart, depsFeatureModuleIds} = state.data;
  if (state.type !== StateType.READY || !isTabFocused || !isCartFocused) return next(state);
  const cart = describeCart(state, env);
  if (!cart || cart.shipmentTotal === 0 || (isEqual(cart, sentCart) && !isReturn)) return next(state);
  const host = {moduleId: env.id, resultMsg: tabMsgs.updateNodes.type};
  const flags = {cart, host, source: 'cart'} as const;
  const resultMsg = answerType(tabMsgs.benefitStarted.type);
  return pair(
    updateStateValues(state, {benefitCart: cart}),
    names.map(feature => {
      const instanceId = depsFeatureModuleIds[feature];
      if (instanceId) return features[feature].changeCart(cart, instanceId);
      return sentCart ? none() : features[feature].start({flags, resultMsg, extra: feature});
    }),
  );
};

/**
 * Holds back rows that would push down what the customer is about to press: the bonuses of a guest who signs
 * in on the way to the checkout, and offers to add to an order that arrive after the recommendations. They
 * appear when the customer leaves the tab, or at once if they are below the edge of the screen.
 */
export const withoutLateRows = (
  {data: {nodes: before = [], areGuestRowsShown, isTabFocused, isCartFocused}}: TabState,
  now: readonly CartNode[],
): readonly CartNode[] => {
  if (!isTabFocused || !isCartFocused) return now;
  const areRecsThere = before.some(
    ({type}) => type === ENodeTypes.RECS_ROW || type === ENodeTypes.RECS_SKELETON_ROW,
  );
  const isLateRow = (node: CartNode | undefined, index: number): boolean =>
    (node?.type === ENodeTypes.ADDITIONAL_ORDER_BUTTON
      ? areRecsThere
      : areGuestRowsShown === true && names.some(name => name === node?.uniqId)) &&
    !before.some(({uniqId}) => uniqId === node?.uniqId) &&
    !isBelowScreenEdge(now, index);
  const isGapOfLate = ({type}: CartNode, index: number) =>
    type === ENodeTypes.SPACER && isLateRow(now[index + 1], index + 1);
  const visibleRows = now.filter((node, index) => !isLateRow(node, index) && !isGapOfLate(node, index));
  return visibleRows.length < now.length ? visibleRows : now;
};

export const benefitStarted = (
  state: TabState,
  answer: SpawnAnswer<BenefitFeature>,
  env: TabEnv,
): Update<TabState> => {
  // If the feature's code can't be loaded, the cart works without it.
  if (!answer.ok) return next(state);
  const {extra: feature, instanceId} = answer;
  const {benefitCart, depsFeatureModuleIds} = state.data;
  return pair(
    updateStateValues(state, {depsFeatureModuleIds: {...depsFeatureModuleIds, [feature]: instanceId}}),
    [
      makeWhileAliveEffect(none(), makeDisposeModuleEffect(instanceId)),
      // The cart may have changed while the feature was starting.
      benefitCart ? features[feature].changeCart(benefitCart, instanceId) : none(),
      makeDispatchEffect(tabMsgs.updateNodes(), env.id),
    ],
  );
};
