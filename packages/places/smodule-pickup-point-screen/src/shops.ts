import type {PickupPointsState} from '@lmco/smodule-pickup-points';
import {getNearestPickupPoint} from '@lmco/smodule-pickup-points';
import type {StoreDTO} from '@lmco/smodule-stores';
import type {State} from './state';

type Shops =
  | {readonly type: 'Loading'}
  | {readonly type: 'Failed'}
  /** Each retailer once, with the pickup point for its orders. */
  | {readonly type: 'Ready'; readonly shops: readonly StoreDTO[]};

/** Combines two responses: the pickup points nearby, and the stores with their names. */
export const getShops = (points: PickupPointsState, {type, stores, request}: State): Shops => {
  const hasAddress = request > 0;
  if (points.type === 'DISABLED' || !hasAddress) return {type: 'Ready', shops: []};
  if (points.type === 'ERROR' || type === 'Failed') return {type: 'Failed'};
  if (points.type !== 'READY' || type === 'Loading') return {type: 'Loading'};
  const nearbyPoints = points.data.stores;
  const shops = stores.filter(
    ({id, retailer}) => getNearestPickupPoint(nearbyPoints, String(retailer.id))?.id === String(id),
  );
  return {type: 'Ready', shops};
};
