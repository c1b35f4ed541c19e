import {stateProvider} from '@lmco/core-runtime';
import {useComputed, useSpawnAfterFeatures} from '@lmco/core-runtime/views';
import type {BadgesData} from '@lmco/smodule-products';
import {useEffect} from 'react';
import type {Sold} from '../api';
import {groupByRetailer} from '../api';
import {badges} from '../ids';
import {makeFetchBadgesMultiMsg} from '../messages';

/** The badges of goods from several shops, for a view that has no module to keep them. They come later than the goods. */
export const useBadges = (goods: readonly Sold[]): BadgesData['data']['productBadges'] | undefined => {
  // The main page may have goods first: they mustn't fetch the features before the customer has something to look at.
  const instanceId = useSpawnAfterFeatures(() => badges.spawn({productSku: []})) ?? '';
  useEffect(() => {
    if (instanceId) badges.dispatch(makeFetchBadgesMultiMsg(groupByRetailer(goods)), instanceId);
  }, [instanceId, goods]);
  return useComputed(() => badges.read(stateProvider, instanceId)?.data.productBadges, [instanceId]);
};
