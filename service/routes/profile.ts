import {randomBytes} from 'node:crypto';
import * as z from '@lmco/core-schema';
import type {Account} from '../accounts';
import type {Routes} from '../context';
import {Refusal, read, refuse} from '../errors';

const name = z.optional(z.string().check(z.maxLength(100)));

const changesSchema = z.object({
  user: z.object({
    first_name: name,
    last_name: name,
    email: z.string().check(z.maxLength(200), z.regex(/^$|^[^\s@]+@[^\s@]+\.[^\s@]+$/)),
    bdate: z.optional(z.string().check(z.regex(/^\d{4}-\d\d-\d\d$/))),
    gender: z.optional(z.enum(['male', 'female'])),
  }),
});

const deletionSchema = z.object({phone_token: z.string(), code: z.string()});

/** Clients show `message` when an account is deleted, not `humanMessage`, so the text is copied there. */
const withShownMessages = <T>(work: () => T): T => {
  try {
    return work();
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    const {errorMessages} = error.body as {errorMessages: {humanMessage: string}[]};
    throw new Refusal(error.status, {
      errorMessages: errorMessages.map(reason => ({...reason, message: reason.humanMessage})),
    });
  }
};

/**
 * Segments that decide which banners a customer sees. Only customers with orders are in the survey segment.
 */
const segmentsOf = ({completedOrdersCount, b2b}: Account) => [
  ...(completedOrdersCount === 0 ? ['newcomers'] : ['regulars', 'grocery_survey']),
  ...(completedOrdersCount > 30 ? ['retained30percentile'] : []),
  ...(b2b ? ['business'] : []),
];

export const routes: Routes = (app, context) => {
  const addedSegments = context.store(() => new Map<string, Set<string>>());
  const deletions = context.store(() => new Map<string, Account>());

  app.get('/profile', async request => ({user: context.customer(request)}));

  app.put('/profile', async request => {
    const account = context.customer(request);
    const {user} = read(changesSchema, request.body);
    if (user.bdate && account.bdate && user.bdate !== account.bdate) {
      throw refuse({
        status: 422,
        type: 'unchangeable',
        humanMessage: 'Дату рождения можно указать только один раз',
        field: 'bdate',
      });
    }
    account.firstName = user.first_name ?? account.firstName;
    account.lastName = user.last_name ?? account.lastName;
    account.email = user.email;
    account.displayEmail = user.email || null;
    account.bdate = user.bdate ?? account.bdate;
    account.gender = user.gender ?? account.gender;
    return {user: account};
  });

  app.get('/customer_segments', async request => {
    const account = context.customer(request);
    const added = addedSegments.current.get(account.id) ?? [];
    return {data: {segments: [...new Set([...segmentsOf(account), ...added])]}};
  });

  app.post('/customer_segments/:segment', async (request, reply) => {
    const {id} = context.customer(request);
    const {segment} = request.params as {segment: string};
    const added = addedSegments.current.get(id) ?? new Set();
    addedSegments.current.set(id, added.add(segment));
    return reply.status(204).send();
  });

  app.post('/account/deletion', async request => {
    const account = context.customer(request);
    withShownMessages(() => context.sms.send((account.currentPhone ?? '').slice(-10)));
    const phoneToken = randomBytes(16).toString('hex');
    deletions.current.set(phoneToken, account);
    return {phoneToken};
  });

  app.post('/account/deletion/code', async (request, reply) => {
    const account = context.customer(request);
    const {phone_token, code} = read(deletionSchema, request.body);
    withShownMessages(() => {
      if (deletions.current.get(phone_token) !== account) {
        throw refuse({status: 422, type: 'invalid_token', humanMessage: 'Запросите новый код'});
      }
      context.sms.check((account.currentPhone ?? '').slice(-10), code);
    });
    context.sessions.endAllSessionsOf(account.id);
    context.accounts.remove(account.id);
    return reply.status(204).send();
  });
};
