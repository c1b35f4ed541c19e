import type {Env} from '@lmco/core-runtime';
import type {TabFlags} from '../ids';
import type {ClusterDetails} from '../nodes/cart-records';
import {getClusterDetails, readExtendedCart} from '../nodes/cart-records';
import type {TabState} from './state';

export type TabEnv = Env<TabFlags>;

/** The store's part of the cart; nothing once it has gone, perhaps from another phone. */
export const getCartDetails = (env: TabEnv, state: TabState): ClusterDetails | null =>
  getClusterDetails(readExtendedCart(state, env), env.flags.clusterId);
