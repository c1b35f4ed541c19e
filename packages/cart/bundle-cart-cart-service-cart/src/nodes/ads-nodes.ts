import {getOrCreateNode} from './make-node';
import type {CartNode, NodesState} from './node';
import {ENodeTypes} from './node';

/** Advertised goods, once their place can open unseen. */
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
