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
import {isBelowEdge} from './ads';
import type {TabEnv} from './env';
import {getCartDetails} from './env';
import {tabMsgs} from './messages';
import type {TabState} from './state';
import {StateType, updateStateValues} from './state';

/** What bonuses depend on in one store's part of the cart. */
export type BenefitCart = {
  /** Roubles, as the service has counted them. */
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
 * The features hear of the cart while the customer looks at it, and begin with the first look. Each further one tells them
 * again: what failed before may come now.
 */
export const tellBenefits = (state: TabState, env: TabEnv, isReturn: boolean): Update<TabState> => {
  const {isTabFocused, isCartFocused, benefitCart: told, depsFeatureModuleIds} = state.data;
  if (state.type !== StateType.READY || !isTabFocused || !isCartFocused) return next(state);
  const cart = describeCart(state, env);
  if (!cart || cart.shipmentTotal === 0 || (isEqual(cart, told) && !isReturn)) return next(state);
  const host = {moduleId: env.id, resultMsg: tabMsgs.updateNodes.type};
  const flags = {cart, host, source: 'cart'} as const;
  const resultMsg = answerType(tabMsgs.benefitStarted.type);
  return pair(
    updateStateValues(state, {benefitCart: cart}),
    names.map(feature => {
      const instanceId = depsFeatureModuleIds[feature];
      if (instanceId) return features[feature].changeCart(cart, instanceId);
      return told ? none() : features[feature].start({flags, resultMsg, extra: feature});
    }),
  );
};

/**
 * Bonuses of a guest who signs in on the way to the checkout become known when the cart is before them again, and orders
 * that take more goods may be known only after the recommendations. Their rows would push away what the finger is over:
 * unless they lie below the screen's edge, they wait until the customer turns away.
 */
export const withoutLateRows = (
  {data: {nodes: before = [], areRowsOfGuest, isTabFocused, isCartFocused}}: TabState,
  now: readonly CartNode[],
): readonly CartNode[] => {
  if (!isTabFocused || !isCartFocused) return now;
  const areRecsThere = before.some(
    ({type}) => type === ENodeTypes.RECS_ROW || type === ENodeTypes.RECS_SKELETON_ROW,
  );
  const isLate = (node: CartNode | undefined, index: number): boolean =>
    (node?.type === ENodeTypes.ADDITIONAL_ORDER_BUTTON
      ? areRecsThere
      : areRowsOfGuest === true && names.some(name => name === node?.uniqId)) &&
    !before.some(({uniqId}) => uniqId === node?.uniqId) &&
    !isBelowEdge(now, index);
  const isGapOfLate = ({type}: CartNode, index: number) =>
    type === ENodeTypes.SPACER && isLate(now[index + 1], index + 1);
  const kept = now.filter((node, index) => !isLate(node, index) && !isGapOfLate(node, index));
  return kept.length < now.length ? kept : now;
};

export const benefitStarted = (
  state: TabState,
  answer: SpawnAnswer<BenefitFeature>,
  env: TabEnv,
): Update<TabState> => {
  // Without its code the cart does without it.
  if (!answer.ok) return next(state);
  const {extra: feature, instanceId} = answer;
  const {benefitCart, depsFeatureModuleIds} = state.data;
  return pair(
    updateStateValues(state, {depsFeatureModuleIds: {...depsFeatureModuleIds, [feature]: instanceId}}),
    [
      makeWhileAliveEffect(none(), makeDisposeModuleEffect(instanceId)),
      // The cart may have changed on the way.
      benefitCart ? features[feature].changeCart(benefitCart, instanceId) : none(),
      makeDispatchEffect(tabMsgs.updateNodes(), env.id),
    ],
  );
};
