import * as z from '@lmco/core-schema';
import type {ClaimsHttpSchema} from '../../packages/parcels/fmodule-claims-history/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {read} from '../errors';
import {uuidOf} from '../ids';
import {townStamp} from '../time';
import {customers} from '../world/customers';

const claimsAnswer = answerFor<typeof ClaimsHttpSchema>();

const number = z.mapped(z.string(), Number);
const query = z.object({page_size: number, page_token: z.optional(number)});

const DAY_MS = 24 * 60 * 60_000;
/** How many parcels the one customer has sent who sends any. */
const SENT = 13;

export const routes: Routes = (app, context) => {
  app.get('/daas/claims', async request => {
    const {id} = context.customer(request);
    const {page_size: size, page_token: start = 0} = read(query, request.query);
    const sent = context.accounts.byPhone(customers.company.phone)?.id === id ? SENT : 0;
    const shown = Array.from({length: Math.max(0, Math.min(size, sent - start))}, (_, i) => start + i);
    return claimsAnswer({
      data: shown.map(index => ({
        id: uuidOf(`parcel ${index}`),
        number: String(480_213 - index * 1_717),
        status: index % 5 === 3 ? 'cancelled' : 'shipped',
        statusChangedAt: townStamp(context.now() - (1 + index * 9) * DAY_MS),
      })),
      nextPageToken: start + size < sent ? String(start + size) : null,
    });
  });
};
