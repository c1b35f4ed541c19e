import {noop, retryUntilSuccess} from '@lmco/core-utils';
import {runAfterInteractionsWithTimeout} from '@lmco/effects-animation';
import type {ComponentType} from 'react';
import {useEffect, useState} from 'react';
import {PreAssembledCart} from '../ids';
import {EntrySkeleton} from './entry-skeleton';

type Basket = {readonly instanceID: string; readonly View: ComponentType<{readonly instanceID: string}>};

/** Creates a basket that exists as long as the component is mounted. */
const useBasket = (retailerId: string, shouldLoad: boolean): Basket | undefined => {
  const [basket, setBasket] = useState<Basket>();
  useEffect(() => {
    if (!shouldLoad) return undefined;
    let isUnmounted = false;
    let end = noop;
    const startBasket = async () => {
      const [{Entry}, [instanceID, {dispose}]] = await Promise.all([
        retryUntilSuccess(() => import('./entry')),
        PreAssembledCart.spawn({retailerId, isFromDeeplink: false}),
      ]);
      if (isUnmounted) {
        dispose();
        return;
      }
      end = dispose;
      setBasket({instanceID, View: Entry});
    };
    const beginning = runAfterInteractionsWithTimeout(() => void startBasket());
    return () => {
      isUnmounted = true;
      beginning.cancel();
      setBasket(undefined);
      end();
    };
  }, [retailerId, shouldLoad]);
  return basket;
};

type Props = {
  readonly retailerId: string;
  /** Whether the screen's own content is still loading, which comes first. */
  readonly isPageLoading: boolean;
};

/** Offers a ready-made basket on the store's screen. */
export const PreAssembledCartComponent = ({retailerId, isPageLoading}: Props) => {
  const basket = useBasket(retailerId, !isPageLoading);
  return basket ? <basket.View instanceID={basket.instanceID} /> : <EntrySkeleton />;
};
