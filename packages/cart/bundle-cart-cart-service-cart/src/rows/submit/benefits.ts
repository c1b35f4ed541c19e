import type {StateSource} from '@lmco/core-runtime';
import {publicCashbackLadderApi} from '@lmco/fmodule-cashback-ladder';
import type {CartNode} from '../../nodes/node';
import {ENodeTypes} from '../../nodes/node';
import type {Benefit} from './next-step';

/**
 * Returns what a larger order would bring, from the rows of the cart. The rows only state it; the line above
 * the button suggests adding more.
 */
export const listBenefits = (nodes: readonly CartNode[], from: StateSource): readonly Benefit[] =>
  nodes.flatMap((node): Benefit | readonly Benefit[] => {
    if (node.type === ENodeTypes.GIFT_ITEM)
      return {kind: 'gift', from: node.data.minCartPrice, price: node.data.product.price};
    if (node.type !== ENodeTypes.OLVA_LOYALTY_LADDER) return [];
    const next = publicCashbackLadderApi.readNextLevel(from, node.data.instanceId);
    return next ? {kind: 'bonuses', ...next} : [];
  });
