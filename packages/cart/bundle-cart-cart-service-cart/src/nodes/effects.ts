import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {CartNode, NodesMap} from './node';

export const nodeEffects = e.effects(
  {
    layOutNodes: e.payload<{
      readonly nodes: readonly CartNode[];
      readonly resultMsg: AnswerType<{readonly nodes: readonly CartNode[]; readonly nodesMap: NodesMap}>;
    }>(),
  },
  'bundle-cart-cart-service-cart/nodes',
);

/** Returns the same rows once the height of each is known. */
export const {layOutNodes} = nodeEffects;
