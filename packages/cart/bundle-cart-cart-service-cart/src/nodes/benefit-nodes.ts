import type {Env} from '@lmco/core-runtime';
import {typography} from '@lmco/dsgn-sstm';
import {publicCashbackLadderApi} from '@lmco/fmodule-cashback-ladder';
import {publicOlvaPrimeSaleBannerApi} from '@lmco/fmodule-olva-prime-sale-banner';
import {publicPLRetailerAccrualsApi} from '@lmco/fmodule-pl-retailer-accruals';
import {getOrCreateNode} from './make-node';
import type {CartNode, NodesState} from './node';
import {ENodeTypes} from './node';
import {makeMeasureRequest} from './plain-nodes';

/** Width beside the text: the padding of the row, and an icon. */
const TEXT_SIDE_OFFSETS = 56;

const rows = {
  cashbackLadderModuleId: {type: ENodeTypes.OLVA_LOYALTY_LADDER, api: publicCashbackLadderApi},
  olvaPrimeSaleBannerModuleId: {type: ENodeTypes.OLVAPRIME_SALE_BANNER, api: publicOlvaPrimeSaleBannerApi},
  plRetailerAccuralsModuleId: {
    type: ENodeTypes.PL_RETAILER_ACCRUALS_BANNER,
    api: publicPLRetailerAccrualsApi,
  },
} as const;
type Feature = keyof typeof rows;

/** Generates a row with the height that its feature needs, or none while the feature has nothing to show. */
const generateBenefitNode = (
  state: NodesState,
  env: Pick<Env, 'state'>,
  feature: Feature,
): readonly CartNode[] => {
  const instanceId = state.data.depsFeatureModuleIds[feature];
  const {type, api} = rows[feature];
  const rowSize = instanceId ? api.readSize(env, instanceId) : undefined;
  if (!instanceId || !rowSize) return [];
  const {size, letters, text} = rowSize;
  return [
    getOrCreateNode(state, {
      uniqId: feature,
      type,
      size,
      letters,
      data: {instanceId},
      ...(text && {texts: [makeMeasureRequest(text, typography.BodyMBold, TEXT_SIDE_OFFSETS)]}),
    }),
  ];
};

/** Shows how to get more bonuses: subscribers by a larger order, other customers by the subscription. */
export const generateLoyaltyNodes = (state: NodesState, env: Pick<Env, 'state'>): readonly CartNode[] => {
  const ladder = generateBenefitNode(state, env, 'cashbackLadderModuleId');
  return ladder.length > 0 ? ladder : generateBenefitNode(state, env, 'olvaPrimeSaleBannerModuleId');
};

/** Shows the points that the order adds to the customer's loyalty card of the retailer. */
export const generateRetailerAccrualsNodes = (
  state: NodesState,
  env: Pick<Env, 'state'>,
): readonly CartNode[] => generateBenefitNode(state, env, 'plRetailerAccuralsModuleId');
