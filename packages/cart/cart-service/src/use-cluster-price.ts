import {useEffect} from 'react';
import {CartService} from './facade';

export type ClusterPriceMsg = {
  readonly type: 'cartClusterPriceUpdated';
  /** In roubles. `undefined` if the cart has no products of the store any more. */
  readonly data: {readonly storeId: string | number; readonly price: number | undefined};
};

type Binding = {readonly storeId: string | number; readonly dispatch: (msg: ClusterPriceMsg) => void};

/** While the view is mounted, its module receives the total of the store's products in the cart. */
export const useSubscribeToClusterPrice = ({storeId, dispatch}: Binding): void =>
  useEffect(
    () =>
      CartService.createSubscriptionToClusterPrice(storeId, price =>
        dispatch({type: 'cartClusterPriceUpdated', data: {storeId, price}}),
      ),
    [storeId, dispatch],
  );
