import {cartScreen} from '../ids';
import {msgs} from './messages';
import type {RegisteredTab} from './state';

/** Messages that the modules of the tabs send to the cart screen. */
export const publicCartScreenApi = {
  registerTab: (tab: RegisteredTab, cartInstanceId: string) =>
    cartScreen.send(msgs.registerTab(tab), cartInstanceId),
  unregisterTab: (tab: RegisteredTab, cartInstanceId: string) =>
    cartScreen.send(msgs.unregisterTab(tab), cartInstanceId),
  followGoods: (storeId: number, cartInstanceId: string) =>
    cartScreen.send(msgs.goodsMoved({storeId}), cartInstanceId),
  /** The cart screen does this, because the tab may be gone before the server responds. */
  deleteCluster: (clusterId: string, cartInstanceId: string) =>
    cartScreen.send(msgs.deleteCluster({clusterId}), cartInstanceId),
};
