import * as z from '@lmco/core-schema';
import type {RefundsHttpSchema} from '../../packages/orders/fmodule-refunds/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {read} from '../errors';
import {createRefunds} from '../world/refunds';

const refundsAnswer = answerFor<typeof RefundsHttpSchema>();

const number = z.mapped(z.string(), Number);

const query = z.object({
  page: z.optional(number),
  per_page: z.optional(number),
  shipment_number: z.optional(z.string()),
});

export const routes: Routes = (app, context) => {
  const refunds = context.store(createRefunds);

  app.get('/post-ordering/refunds', async request => {
    const {id} = context.customer(request);
    const {page = 1, per_page: perPage = 10, shipment_number: shipment} = read(query, request.query);
    const found = refunds.current.find(id, shipment);
    const totalPages = Math.ceil(found.length / perPage);
    const responseContext = {service: `${request.protocol}://${request.host}`, now: context.now()};
    return refundsAnswer({
      meta: {
        currentPage: page,
        nextPage: page < totalPages ? page + 1 : null,
        totalPages,
        perPage,
        totalCount: found.length,
      },
      reviews: found
        .slice((page - 1) * perPage, page * perPage)
        .map(one => refunds.current.refundResponseOf(one, responseContext)),
    });
  });
};
