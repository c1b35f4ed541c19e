import {afterFeatures, getSupervisor, stateProvider} from '@lmco/core-runtime';
import {useComputed} from '@lmco/core-runtime/views';
import type {BadgesData} from '@lmco/smodule-products';
import {useEffect, useState} from 'react';
import type {Sold} from '../api';
import {groupByRetailer} from '../api';
import {badges} from '../ids';
import {makeFetchBadgesMultiMsg} from '../messages';

/** The badges of goods from several shops, for a view that has no module to keep them. They come later than the goods. */
export const useBadges = (goods: readonly Sold[]): BadgesData['data']['productBadges'] | undefined => {
  const [instanceId, setInstanceId] = useState('');
  useEffect(() => {
    let isOver = false;
    let started: Promise<string> | undefined;
    // The main page may have goods first: they mustn't fetch the features before the customer has something to look at.
    afterFeatures(() => {
      if (isOver) return;
      started = badges.spawn({productSku: []}).then(([id]) => {
        if (!isOver) setInstanceId(id);
        return id;
      });
    });
    return () => {
      isOver = true;
      void started?.then(id => getSupervisor().dispose(id));
    };
  }, []);
  useEffect(() => {
    if (instanceId) badges.dispatch(makeFetchBadgesMultiMsg(groupByRetailer(goods)), instanceId);
  }, [instanceId, goods]);
  return useComputed(() => badges.read(stateProvider, instanceId)?.data.productBadges, [instanceId]);
};
