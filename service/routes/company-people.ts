import * as z from '@lmco/core-schema';
import type {
  CompanyContactsDTOSchema,
  CreateCompanyContactsDTOSchema,
} from '../../packages/company/smodule-b2b-company-contacts/src/server';
import type {PersonalManagerHttpSchema} from '../../packages/company/smodule-b2b-personal-manager/src/server';
import type {RepresentativesPageHttpSchema} from '../../packages/company/smodule-b2b-representatives/src/server';
import type {UserStateHttpSchema} from '../../packages/company/utils-b2b/src/user-state';
import type {Account} from '../accounts';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, read, refuse} from '../errors';
import {createCarts} from '../world/carts';
import {createCheckouts} from '../world/checkouts';
import {createCompanies} from '../world/companies';
import {createCompanyContacts} from '../world/company-contacts';
import {customers} from '../world/customers';

const managerAnswer = answerFor<typeof PersonalManagerHttpSchema>();
const representativesAnswer = answerFor<typeof RepresentativesPageHttpSchema>();
const contactsAnswer = answerFor<typeof CompanyContactsDTOSchema>();
const contactAnswer = answerFor<typeof CreateCompanyContactsDTOSchema>();
const userStateAnswer = answerFor<typeof UserStateHttpSchema>();

type OfCompany = {Params: {companyId: string}};
type OfRepresentative = {Params: {companyId: string; id: string}};

const count = z.optional(z.string().check(z.regex(/^[1-9]\d{0,3}$/)));
const pageQuery = z.object({page: count, per_page: count, search: z.optional(z.string())});
const appointmentBody = z.object({data: z.object({main: z.literal(true)})});
const contactBody = z.object({
  type: z.enum(['COMMERCIAL', 'FINANCIAL', 'ADMINISTRATIVE']),
  full_name: z.string().check(z.minLength(3)),
  phone: z.string().check(z.regex(/^\+\d{10,15}$/)),
  email: z.string().check(z.regex(/^[^\s@]+@[^\s@]+\.[^\s@]+$/)),
});

const WEEK = 7 * 24 * 3_600_000;

/**
 * Routes for the representatives, manager and contacts of a company, and for asking customers whether they
 * buy for one.
 */
export const routes: Routes = (app, context) => {
  const companies = context.store(createCompanies);
  const contacts = context.store(createCompanyContacts);
  const carts = context.store(createCarts);
  const checkouts = context.store(createCheckouts);
  /** Until when a customer isn't asked again. */
  const notAskedUntil = context.store(() => new Map<string, number>());

  const findOwn = (account: Account, {companyId}: {companyId: string}) => {
    const company = companies.current.find(account.id, Number(companyId));
    if (!company) throw notFound('Вы не представляете эту компанию');
    const own = company.representatives.find(({userUuid}) => userUuid === account.id);
    return {company, isMain: own?.main ?? false};
  };

  app.get<OfCompany>('/b2b/companies/:companyId/manager', async request => {
    const {company} = findOwn(context.customer(request), request.params);
    return managerAnswer(company.manager ? {data: company.manager} : {});
  });

  app.get<OfCompany>('/b2b/companies/:companyId/representatives', async request => {
    const {company} = findOwn(context.customer(request), request.params);
    const query = read(pageQuery, request.query);
    const [page, perPage] = [Number(query.page ?? 1), Number(query.per_page ?? 10)];
    const wanted = (query.search ?? '').trim().toLowerCase();
    const digits = wanted.replace(/\D/g, '');
    const found = company.representatives.filter(
      ({fullName, email, phone}) =>
        `${fullName} ${email}`.toLowerCase().includes(wanted) || (digits !== '' && phone.includes(digits)),
    );
    const totalPages = Math.ceil(found.length / perPage);
    return representativesAnswer({
      data: found.slice((page - 1) * perPage, page * perPage),
      totalPages,
      currentPage: page,
      ...(page < totalPages && {nextPage: page + 1}),
    });
  });

  app.patch<OfRepresentative>('/b2b/companies/:companyId/representatives/:id', async (request, reply) => {
    const id = Number(request.params.id);
    read(appointmentBody, request.body);
    const {company, isMain} = findOwn(context.customer(request), request.params);
    const appointed = company.representatives.find(one => one.id === id);
    if (!appointed) throw notFound('Такого представителя нет');
    // If the response was lost, the customer who retries isn't the main representative any more.
    if (!isMain && !appointed.main) {
      const humanMessage = 'Назначить может только главный представитель';
      throw refuse({status: 403, type: 'not_main', humanMessage});
    }
    companies.current.appoint(company, id);
    return reply.code(204).send();
  });

  app.delete<OfCompany>('/b2b/companies/:companyId/representatives', async (request, reply) => {
    const account = context.customer(request);
    const {company, isMain} = findOwn(account, request.params);
    const isLast = company.representatives.length === 1;
    if (isMain && !isLast) {
      const humanMessage = 'Сначала назначьте нового главного представителя';
      throw refuse({status: 422, type: 'successor_needed', humanMessage});
    }
    if (isLast && contacts.current.of(company.id).length === 0)
      throw refuse({status: 422, type: 'contacts_needed', humanMessage: 'Сначала укажите контакты компании'});
    companies.current.leave(account, company);
    // The open checkout becomes private again, even if another phone has it open.
    const cart = carts.current.ofAccount(account.id);
    const checkout = cart && checkouts.current.of(cart);
    if (checkout?.company?.id === company.id) Object.assign(checkout, {company: null, requisitesId: null});
    return reply.code(204).send();
  });

  app.get<OfCompany>('/b2b/companies/:companyId/contacts', async request => {
    const {company} = findOwn(context.customer(request), request.params);
    return contactsAnswer({data: contacts.current.of(company.id)});
  });

  app.post<OfCompany>('/b2b/companies/:companyId/contacts', async request => {
    const {company} = findOwn(context.customer(request), request.params);
    const {type, full_name: fullName, phone, email} = read(contactBody, request.body);
    return contactAnswer({data: contacts.current.add(company.id, {type, fullName, phone, email})});
  });

  app.get('/b2b/user_state', async request => {
    const account = context.guestOrCustomer(request);
    const isWanted =
      account?.currentPhone?.endsWith(customers.shopkeeper.phone) === true &&
      companies.current.of(account.id).length === 0 &&
      (notAskedUntil.current.get(account.id) ?? 0) <= context.now();
    return userStateAnswer({
      companyBanner: {
        show: isWanted,
        texts: isWanted
          ? [
              {
                caption: 'Все документы',
                text: 'Счета и\u00a0закрывающие\u00a0— в\u00a0приложении',
                iconKey: 'DOCUMENTS',
              },
              {
                caption: 'Скидка на\u00a0первый заказ',
                text: '300\u00a0₽ по\u00a0промокоду для\u00a0новой компании',
                iconKey: 'DISCOUNT',
              },
              {
                caption: 'Доставка в\u00a0офис',
                text: 'В\u00a0тот день и\u00a0час, которые удобны вам',
                iconKey: 'DELIVERY',
              },
            ]
          : null,
      },
    });
  });

  app.post('/b2b/user_state/shown', async (request, reply) => {
    notAskedUntil.current.set(context.customer(request).id, context.now() + WEEK);
    return reply.code(204).send();
  });

  app.post('/b2b/user_state/refused', async (request, reply) => {
    notAskedUntil.current.set(context.customer(request).id, Number.POSITIVE_INFINITY);
    return reply.code(204).send();
  });
};
