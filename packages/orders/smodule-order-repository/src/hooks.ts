import {noop} from '@lmco/core-utils';
import {useIsAuthorized} from '@lmco/smodule-auth/views';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import {useDependencies} from '@lmco/utils-views/views';
import {useCallback, useEffect, useSyncExternalStore} from 'react';
import type {OrdersContainer} from './container';
import type {OrderRepository, RepositoryShipment} from './repository';
import {getOrders} from './shared';

declare module '@lmco/utils-views' {
  interface Dependencies {
    readonly orders: OrdersContainer;
  }
}

/** Returns the orders of the app, unless a provider above the view replaces them. */
const useOrders = (): OrdersContainer => useDependencies().get('orders') ?? getOrders();

export const useOrderRepository = (): OrderRepository => useOrders().OrderRepository;

/** Returns the customer's previous order. It is loaded once for each customer. */
export const usePreviousOrder = (): CurrentOrder | null => {
  const {prevOrderAtom, previousOrderUseCase} = useOrders();
  const isAuthorized = useIsAuthorized();
  useEffect(() => {
    if (!isAuthorized) return;
    // The screen works without it, so a lost connection must not cause an error message here.
    previousOrderUseCase.previousOrderQuery().initialFetch().catch(noop);
  }, [previousOrderUseCase, isAuthorized]);
  return useSyncExternalStore(prevOrderAtom.subscribe, prevOrderAtom.deref, prevOrderAtom.deref);
};

/** Returns the shipments of the order that was loaded last. */
export const useGetShipments = (): readonly RepositoryShipment[] | null => {
  const {getShipments} = useOrderRepository();
  const subscribe = useCallback(
    (onChange: () => void) => getShipments().subscribe(() => onChange()),
    [getShipments],
  );
  const read = () => {
    let latest: readonly RepositoryShipment[] | null = null;
    getShipments().subscribe(shipments => {
      latest = shipments;
    })();
    return latest;
  };
  return useSyncExternalStore(subscribe, read, read);
};

export const useGetOrder = (id: number | undefined): CurrentOrder | null => {
  const {ordersStore} = useOrderRepository();
  const subscribe = useCallback((onChange: () => void) => ordersStore.subscribe(onChange), [ordersStore]);
  const read = () => ordersStore.deref().find(order => order.id === id) ?? null;
  return useSyncExternalStore(subscribe, read, read);
};
