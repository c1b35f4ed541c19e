import {cartScreen} from '../ids';
import {msgs} from './messages';
import type {RegisteredTab} from './state';

/** For the modules of the tabs. */
export const publicCartScreenApi = {
  registerTab: (tab: RegisteredTab, cartInstanceId: string) =>
    cartScreen.send(msgs.registerTab(tab), cartInstanceId),
  unregisterTab: (tab: RegisteredTab, cartInstanceId: string) =>
    cartScreen.send(msgs.unregisterTab(tab), cartInstanceId),
  followGoods: (storeId: number, cartInstanceId: string) =>
    cartScreen.send(msgs.goodsMoved({storeId}), cartInstanceId),
  /** The tab may be gone before the service has answered: the page sees to it. */
  deleteCluster: (clusterId: string, cartInstanceId: string) =>
    cartScreen.send(msgs.deleteCluster({clusterId}), cartInstanceId),
};
