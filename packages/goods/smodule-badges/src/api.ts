import type {AnswerType} from '@lmco/core-runtime';
import type {BadgesData} from '@lmco/smodule-products';
import type {Flags} from './ids';
import {badges} from './ids';
import type {MonoRequest, RetailerSkus} from './messages';
import {
  makeAddSubscriberMsg,
  makeFetchBadgesMsg,
  makeFetchBadgesMultiMsg,
  makeRemoveSubscriberMsg,
} from './messages';

/**
 * What subscribers get after every response. The known badges stay in the map, even if the response failed.
 */
export type BadgesUpdate = {readonly state: BadgesData};

/** Start an instance with `badges.start`. The module that starts it also has to dispose of it. */
export const publicApi = {
  /** For products of one store. For a next page, only its new products have to be named. */
  fetchMonoBadges: (instanceId: string, request: MonoRequest) =>
    badges.send(makeFetchBadgesMsg(request), instanceId),
  fetchBadgesMulti: (instanceId: string, skus: readonly RetailerSkus[]) =>
    badges.send(makeFetchBadgesMultiMsg(skus), instanceId),
  subscribe: (subscriberId: string, resultMsg: AnswerType<BadgesUpdate>, instanceId: string) =>
    badges.send(makeAddSubscriberMsg(subscriberId, resultMsg), instanceId),
  unsubscribe: (subscriberId: string, instanceId: string) =>
    badges.send(makeRemoveSubscriberMsg(subscriberId), instanceId),
};

export type ProductOfRetailer = {readonly retailerId?: number | null | undefined; readonly sku: string};

/** For `fetchBadgesMulti`, if the products come from several retailers. */
export const groupByRetailer = (products: readonly ProductOfRetailer[]): readonly RetailerSkus[] => {
  const groups = new Map<number, string[]>();
  for (const {retailerId, sku} of products)
    if (retailerId) groups.set(retailerId, [...(groups.get(retailerId) ?? []), sku]);
  return [...groups].map(([retailerId, productSku]) => ({retailerId, productSku}));
};

export const getBadgesModule = badges.find;

/** For code outside of an update function. */
export const spawnBadgesStore = async (flags: Flags) => {
  const [id, store] = await badges.spawn(flags);
  return {id, store};
};
