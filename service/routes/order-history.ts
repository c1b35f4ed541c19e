import * as z from '@lmco/core-schema';
import type {FastifyRequest} from 'fastify';
import type {
  OrdersHistoryHttpSchema,
  ShipmentsHistoryHttpSchema,
} from '../../packages/orders/fmodule-orders-history/src/server';
import type {PreviousOrderHttpSchema} from '../../packages/orders/smodule-order-repository/src/server';
import type {NewOrderWidgetResponseHttpSchema} from '../../packages/orders/smodule-order-widgets/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {read} from '../errors';
import {createDebts} from '../world/debts';
import {createBonuses} from '../world/loyalties';
import {createOrderHistory} from '../world/order-history';
import {placedOrderOf} from '../world/orders';
import {createPlacedOrders, stageOf} from '../world/placed-orders';
import {createShelves} from '../world/shelves';

const shipmentsAnswer = answerFor<typeof ShipmentsHistoryHttpSchema>();
const ordersAnswer = answerFor<typeof OrdersHistoryHttpSchema>();
const previousOrderAnswer = answerFor<typeof PreviousOrderHttpSchema>();
const widgetsAnswer = answerFor<typeof NewOrderWidgetResponseHttpSchema>();

const page = z.mapped(z.string().check(z.regex(/^\d{1,4}$/)), Number);
const pageQuery = z.object({page});

/** Routes for the list of a customer's orders, and for the cards of active ones. */
export const routes: Routes = (app, context) => {
  const bonuses = context.store(createBonuses);
  const history = context.store(createOrderHistory);
  const placed = context.store(createPlacedOrders);
  const shelves = context.store(createShelves);
  const debts = context.store(createDebts);
  const responseContextOf = (request: FastifyRequest) => ({
    service: `${request.protocol}://${request.host}`,
    now: context.now(),
  });

  app.get('/post-ordering/shipments', async request => {
    const account = context.customer(request);
    const isMember = bonuses.current.isMember(account);
    return shipmentsAnswer(
      history.current.shipments(
        account.id,
        read(pageQuery, request.query).page,
        isMember,
        responseContextOf(request),
      ),
    );
  });

  app.get('/orders', async request =>
    ordersAnswer(
      history.current.orders(
        context.customer(request).id,
        read(pageQuery, request.query).page,
        responseContextOf(request),
      ),
    ),
  );

  /** The last order that was delivered. */
  app.get('/orders/previous', async request => {
    const order = placed.current
      .ofAccount(context.customer(request).id)
      .find(({shipments}) => shipments.some(shipment => stageOf(shipment, context.now()) === 'shipped'));
    return previousOrderAnswer({
      order: order
        ? placedOrderOf(
            order,
            debts.current.debtIncludedIn(order),
            shelves.current,
            responseContextOf(request),
          )
        : null,
    });
  });

  app.get('/postcheckout/order_widgets', async request =>
    widgetsAnswer({
      orderWidgets: history.current.widgets(context.customer(request).id, responseContextOf(request)),
    }),
  );
};
