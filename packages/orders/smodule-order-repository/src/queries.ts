import type {Query, QueryContainer} from '@lmco/core-models';
import type {CurrentOrderDTO} from '@lmco/smodule-current-order';
import type {OrderRepository} from './repository';

export const ORDER_QUERY_KEY = 'GET_ORDER_QUERY';
const PREVIOUS_ORDER_KEY = 'getPreviousOrderKey';

type OrderQueryDeps = {
  readonly fetchOrder: (id: string, shouldHandleError: boolean) => Promise<CurrentOrderDTO>;
  readonly query: Pick<QueryContainer, 'getQuery'>;
  readonly repository: Pick<OrderRepository, 'updateOrder' | 'setShipmentAdditionalFields'>;
};

/** Loads an order into the repository, once for all callers. */
export const createOrderQuery =
  ({fetchOrder, query, repository}: OrderQueryDeps) =>
  (id: string): Query<{readonly id: string}> =>
    query.getQuery({
      params: {key: ORDER_QUERY_KEY, params: {id}},
      fetchFn: () => fetchOrder(id, true),
      saveData: async ([order]) => {
        if (!order) return;
        await repository.updateOrder(order);
        repository.setShipmentAdditionalFields(order);
      },
    });

type PreviousOrderDeps<Order> = {
  readonly getPreviousOrder: () => Promise<Order | null | undefined>;
  readonly setPreviousOrder: (order: Order) => void;
  readonly queryContainer: Pick<QueryContainer, 'getQuery'>;
};

/** Loads the customer's previous order, once for all callers. */
export const createGetPreviousOrderQuery =
  <Order>({setPreviousOrder, getPreviousOrder, queryContainer}: PreviousOrderDeps<Order>) =>
  (): Query<undefined> =>
    queryContainer.getQuery({
      params: {key: PREVIOUS_ORDER_KEY},
      fetchFn: () => getPreviousOrder(),
      saveData: ([order]) => {
        if (order) setPreviousOrder(order);
      },
    });

export const createPreviousOrderUseCase = <Order>(deps: PreviousOrderDeps<Order>) => ({
  previousOrderQuery: createGetPreviousOrderQuery(deps),
});
