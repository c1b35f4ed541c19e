import fastify from 'fastify';
import {expect, it} from 'vitest';
import {createContext} from './context';
import {Refusal} from './errors';
import {routes} from './routes/company-people';
import {createCarts} from './world/carts';
import {createCheckouts} from './world/checkouts';
import {COMPANY_IDS, createCompanies, entities} from './world/companies';
import {createCompanyContacts} from './world/company-contacts';
import {customers} from './world/customers';

const {horizon, galeev} = COMPANY_IDS;

const setUp = () => {
  const context = createContext({now: () => Date.UTC(2026, 0, 15, 12), print: () => {}});
  const service = fastify();
  service.setErrorHandler((error, _, reply) =>
    error instanceof Refusal ? reply.code(error.status).send(error.body) : reply.code(500).send(),
  );
  routes(service, context);
  const signedInAs = (phone: string) => {
    const {accessToken} = context.sessions.open(context.accounts.byPhone(phone)!.id);
    const headers = {authorization: `Token token=${accessToken}`};
    return async (method: 'GET' | 'PATCH' | 'DELETE', path: string, payload?: object) =>
      (await service.inject({method, url: `/b2b/companies/${path}`, headers, payload})).statusCode;
  };
  return {
    context,
    timur: signedInAs(customers.company.phone),
    aliya: signedInAs(customers.colleague.phone),
    lev: signedInAs(customers.payer.phone),
  };
};

const MAIN = {data: {main: true}};

it('lets only the main representative appoint another, and never leaves a company without one', async () => {
  const {timur, aliya, lev} = setUp();
  const leave = `${horizon}/representatives`;
  const appoint = `${leave}/9103`;
  expect(await lev('GET', leave)).toBe(404);
  expect(await aliya('PATCH', appoint, MAIN)).toBe(403);
  expect(await timur('DELETE', leave)).toBe(422);
  expect(await timur('PATCH', appoint, MAIN)).toBe(204);
  // The first response may have been lost, so a retry succeeds too.
  expect(await timur('PATCH', appoint, MAIN)).toBe(204);
  expect(await timur('DELETE', leave)).toBe(204);
  expect(await timur('GET', leave)).toBe(404);
  // The last representative can't leave, because nobody could be reached there afterwards.
  expect(await timur('DELETE', `${galeev}/representatives`)).toBe(422);
});

it('removes the company from the checkout of a representative who leaves', async () => {
  const {context, aliya} = setUp();
  const {id} = context.accounts.byPhone(customers.colleague.phone)!;
  const cart = context.store(createCarts).current.ofAccount(id)!;
  const checkout = context.store(createCheckouts).current.of(cart);
  Object.assign(checkout, {company: {id: horizon, name: 'Горизонт'}, requisitesId: 7001});
  expect(await aliya('DELETE', `${horizon}/representatives`)).toBe(204);
  expect(checkout).toMatchObject({company: null, requisitesId: null});
});

it('gives each contact and each representative a different id', () => {
  const {context} = setUp();
  const contacts = context.store(createCompanyContacts).current;
  const contact = {
    type: 'COMMERCIAL',
    fullName: 'Анна',
    phone: '+79000000000',
    email: 'a@example.ru',
  } as const;
  for (const id of [galeev, horizon]) contacts.add(id, contact);
  const contactIds = [...contacts.of(galeev), ...contacts.of(horizon)].map(({id}) => id);
  expect(new Set(contactIds).size).toBe(3);

  const companies = context.store(createCompanies).current;
  const company = companies.findByInn(entities.teapot.inn)!;
  for (const phone of ['9000000001', '9000000098'])
    companies.join(context.accounts.register(phone, context.now()), company);
  expect(new Set(company.representatives.map(({id}) => id)).size).toBe(3);
});
