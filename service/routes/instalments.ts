import * as z from '@lmco/core-schema';
import type {PaymentScheduleHttpSchema} from '../../packages/payment/fmodule-payment-schedule/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {read} from '../errors';
import {isPaidInParts, scheduleOf} from '../world/instalments';

const scheduleAnswer = answerFor<typeof PaymentScheduleHttpSchema>();

const priceQuery = z.object({
  price: z.mapped(z.string().check(z.regex(/^\d+(\.\d+)?$/)), Number),
  store_id: z.string(),
});

/** Routes that return the instalments for a product. */
export const routes: Routes = (app, context) => {
  app.get('/products/:sku/payment_schedule', async request => {
    const {price} = read(priceQuery, request.query);
    return scheduleAnswer(
      isPaidInParts(price, 'tinkoff_dolyame') ? scheduleOf(Math.round(price * 100), context.now()) : [],
    );
  });
};
