import type {StateSource} from '@lmco/core-runtime';
import {publicCashbackLadderApi} from '@lmco/fmodule-cashback-ladder';
import type {CartNode} from '../../nodes/node';
import {ENodeTypes} from '../../nodes/node';
import type {Benefit} from './next-step';

/** What the rows of a cart know of larger orders. They state it; to ask for more is up to the line over the button. */
export const listBenefits = (nodes: readonly CartNode[], from: StateSource): readonly Benefit[] =>
  nodes.flatMap((node): Benefit | readonly Benefit[] => {
    if (node.type === ENodeTypes.GIFT_ITEM)
      return {kind: 'gift', from: node.data.minCartPrice, price: node.data.product.price};
    if (node.type !== ENodeTypes.OLVA_LOYALTY_LADDER) return [];
    const next = publicCashbackLadderApi.readNextLevel(from, node.data.instanceId);
    return next ? {kind: 'bonuses', ...next} : [];
  });
