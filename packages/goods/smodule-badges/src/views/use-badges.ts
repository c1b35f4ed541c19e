import {stateProvider} from '@lmco/core-runtime';
import {useComputed, useSpawnAfterFeatures} from '@lmco/core-runtime/views';
import type {BadgesData} from '@lmco/smodule-products';
import {useEffect} from 'react';
import type {ProductOfRetailer} from '../api';
import {groupByRetailer} from '../api';
import {badges} from '../ids';
import {makeFetchBadgesMultiMsg} from '../messages';

/**
 * The badges of products from several retailers, for a view without a module that keeps them. They load later
 * than the products.
 */
export const useBadges = (
  goods: readonly ProductOfRetailer[],
): BadgesData['data']['productBadges'] | undefined => {
  // The main screen may show products first. Starting the module at once would load the code of the features
  // before the customer has something to look at.
  const instanceId = useSpawnAfterFeatures(() => badges.spawn({productSku: []})) ?? '';
  useEffect(() => {
    if (instanceId) badges.dispatch(makeFetchBadgesMultiMsg(groupByRetailer(goods)), instanceId);
  }, [instanceId, goods]);
  return useComputed(() => badges.read(stateProvider, instanceId)?.data.productBadges, [instanceId]);
};
