import {getOrCreateNode} from './make-node';
import type {CartNode, NodesState} from './node';
import {ENodeTypes} from './node';

/** Generates the shelf with ads, once it can appear without moving visible rows. */
export const generateAdsShelfNode = (state: NodesState): readonly CartNode[] => {
  const {adsShelf} = state.data;
  return adsShelf?.isPlaced
    ? [
        getOrCreateNode(state, {
          uniqId: 'ads_shelf',
          type: ENodeTypes.ADS_SHELF,
          size: adsShelf.height,
          data: {instanceId: adsShelf.instanceId},
        }),
      ]
    : [];
};
