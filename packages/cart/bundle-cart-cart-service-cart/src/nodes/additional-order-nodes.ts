import type {Env} from '@lmco/core-runtime';
import {EPaddings, typography} from '@lmco/dsgn-sstm';
import {findMergeTargets} from '@lmco/smodule-cart-additional-orders';
import type {Cluster} from './cart-records';
import {getOrCreateNode} from './make-node';
import type {CartNode, NodesState} from './node';
import {ENodeTypes} from './node';
import {makeMeasureRequest} from './plain-nodes';
import {isPickupCluster} from './sections';

/** Padding of the row and of the banner, and the height of the button. */
const HEIGHT_WITHOUT_TEXT = 2 * EPaddings.x8 + 2 * EPaddings.x6 + 36;
/** Width of the close button, with the gap before it. */
const CLOSE_BUTTON_WIDTH = 26;
const TEXT_SIDE_OFFSETS = 2 * EPaddings.x8 + 2 * EPaddings.x6 + CLOSE_BUTTON_WIDTH;
/** If there are several offers, a part of the next one is visible. */
const TEXT_SIDE_OFFSETS_IN_SHELF = 48 + 2 * EPaddings.x6 + CLOSE_BUTTON_WIDTH;

/** Generates the row that offers to add these products to an order that is already placed. */
export const generateAdditionalOrderNodes = (
  state: NodesState,
  env: Pick<Env, 'state'>,
  cluster: Cluster,
): readonly CartNode[] => {
  if (isPickupCluster(cluster) || !state.data.isCartServiceEnabled) return [];
  const targets = findMergeTargets(env, Number(cluster.specification.storeId));
  const [first] = targets;
  if (!first) return [];
  const longestText = targets.reduce(
    (text, other) => (other.text.length > text.length ? other.text : text),
    '',
  );
  const offsets = targets.length > 1 ? TEXT_SIDE_OFFSETS_IN_SHELF : TEXT_SIDE_OFFSETS;
  return [
    getOrCreateNode(state, {
      uniqId: 'additional_order',
      type: ENodeTypes.ADDITIONAL_ORDER_BUTTON,
      size: HEIGHT_WITHOUT_TEXT,
      data: {targets},
      // All offers have the same text except for the time and the price, so the longest one is measured.
      texts: [
        makeMeasureRequest(first.title, typography.BodyMBold, offsets),
        makeMeasureRequest(longestText, typography.BodyM, offsets),
      ],
    }),
  ];
};
