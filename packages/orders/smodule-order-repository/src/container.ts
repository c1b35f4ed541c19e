import type {Atom, QueryContainer, ZerpAuthService} from '@lmco/core-models';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import {convertToOrder} from '@lmco/smodule-current-order';
import type {OrderHandlers} from './handlers';
import {createOrderQuery, createPreviousOrderUseCase} from './queries';
import {createOrderRepository} from './repository';

type CurrentOrderService = {readonly getOrder: () => CurrentOrder | undefined};

type Dependencies<Validator> = {
  readonly currentOrderService: CurrentOrderService;
  readonly auth: Pick<ZerpAuthService, 'isAuthorized' | 'onAuthChange'>;
  readonly query: QueryContainer;
  readonly handlers: OrderHandlers;
  readonly createAtom: <T>(initial: T) => Atom<T>;
  /** Provided by the checkout. Validates an order before it is placed. */
  readonly createOrderValidator: () => Validator;
};

/** The customer's orders, for features that are built from services. */
export const createOrdersContainer = <Validator>({
  currentOrderService,
  auth,
  query,
  handlers,
  createAtom,
  createOrderValidator,
}: Dependencies<Validator>) => {
  const OrderRepository = createOrderRepository();
  const prevOrderAtom = createAtom<CurrentOrder | null>(null);
  const previousOrderUseCase = createPreviousOrderUseCase({
    // A guest has no previous order, and the server would treat the request as a lost session.
    getPreviousOrder: async () => (auth.isAuthorized() ? handlers.getPreviousOrder() : null),
    setPreviousOrder: order => prevOrderAtom.reset(convertToOrder(order)),
    queryContainer: query,
  });
  // An empty response changes nothing, so without this the next customer would see the order of the previous
  // one.
  auth.onAuthChange(() => {
    prevOrderAtom.reset(null);
    OrderRepository.clear();
    previousOrderUseCase.previousOrderQuery().remove();
  });
  return {
    OrderRepository,
    OrderService: {getCurrentOrder: currentOrderService.getOrder, createOrder: handlers.createOrder},
    getOrderQuery: createOrderQuery({fetchOrder: handlers.getOrder, query, repository: OrderRepository}),
    previousOrderUseCase,
    prevOrderAtom,
    getOrder: handlers.getOrder,
    getShipmentDetails: handlers.getShipmentDetails,
    createOrderValidator: createOrderValidator(),
  };
};

export type OrdersContainer = Omit<ReturnType<typeof createOrdersContainer>, 'createOrderValidator'>;
