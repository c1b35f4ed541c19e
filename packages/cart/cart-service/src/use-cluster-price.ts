import {useEffect} from 'react';
import {CartService} from './facade';

export type ClusterPriceMsg = {
  readonly type: 'cartClusterPriceUpdated';
  /** Roubles; nothing when the store has no goods in the cart any more. */
  readonly data: {readonly storeId: string | number; readonly price: number | undefined};
};

type Binding = {readonly storeId: string | number; readonly dispatch: (msg: ClusterPriceMsg) => void};

/** While the view is shown, its module hears what the store's goods in the cart cost. */
export const useSubscribeToClusterPrice = ({storeId, dispatch}: Binding): void =>
  useEffect(
    () =>
      CartService.createSubscriptionToClusterPrice(storeId, price =>
        dispatch({type: 'cartClusterPriceUpdated', data: {storeId, price}}),
      ),
    [storeId, dispatch],
  );
