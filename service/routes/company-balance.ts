import * as z from '@lmco/core-schema';
import type {LxRequisitesHttpSchema} from '../../packages/company/fmodule-b2b-top-up/src/server';
import type {BalanceHttpSchema} from '../../packages/company/smodule-b2b-company-balance/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {read, refuse} from '../errors';
import {requireOwnCompany} from '../own-company';
import {makePdf} from '../pdf';
import {createCompanies} from '../world/companies';
import {createCompanyBalances, formatRoubles, payee} from '../world/company-balance';

const balanceAnswer = answerFor<typeof BalanceHttpSchema>();
const payeeAnswer = answerFor<typeof LxRequisitesHttpSchema>();

/** In roubles. */
const amount = z.number().check(z.refine(sum => sum >= 1 && sum <= 10_000_000));
const invoiceBody = z.object({amount, email: z.string().check(z.regex(/^[^\s@]+@[^\s@]+\.[^\s@]+$/))});

const PAYEE_ROWS = [
  `Получатель: ${payee.companyName}`,
  `Адрес: ${payee.companyAddress}`,
  `ИНН ${payee.companyInn}, КПП ${payee.companyKpp}`,
  `Расчётный счёт ${payee.companySettlementAcc}`,
  `${payee.companyBankTypeName}, БИК ${payee.companyBik}`,
].map(text => ({text}));

/** Routes for the balance of a company and its invoices. */
export const routes: Routes = (app, context) => {
  const companies = context.store(createCompanies);
  const balances = context.store(createCompanyBalances);

  const companyOf = (request: Parameters<typeof context.customer>[0]) => {
    const {id} = request.params as {id: string};
    return requireOwnCompany(companies.current, context.customer(request).id, Number(id));
  };

  app.put('/b2b/companies/:id/balance', async request => {
    const company = companyOf(request);
    read(z.object({force: z.boolean()}), request.body);
    return balanceAnswer({
      balance: balances.current.of(company) / 100,
      refreshedAt: new Date(context.now()).toISOString(),
    });
  });

  app.post('/b2b/companies/:id/invoices', async (request, reply) => {
    const company = companyOf(request);
    const body = read(invoiceBody, request.body);
    if (!balances.current.send(company, Math.round(body.amount * 100), body.email))
      throw refuse({
        status: 429,
        type: 'invoice_limit',
        humanMessage: 'Счетов уже много. Следующий можно выставить через час',
      });
    return reply.status(204).send();
  });

  app.get('/b2b/companies/:id/invoices/file', async (request, reply) => {
    const {legalName, inn, kpp} = companyOf(request);
    const body = read(z.object({amount: z.string()}), request.query);
    const sum = read(amount, Number(body.amount));
    const payer = `Плательщик: ${legalName}, ИНН ${inn}${kpp ? `, КПП ${kpp}` : ''}`;
    const lines = [
      {text: 'Счёт на\u00a0пополнение баланса', isTitle: true},
      {text: payer},
      ...PAYEE_ROWS,
      {text: `К\u00a0оплате: ${formatRoubles(sum)}`, isTitle: true},
    ];
    return reply.type('application/pdf').send(await makePdf(lines));
  });

  app.get('/b2b/requisites', async request => {
    context.customer(request);
    return payeeAnswer({lxRequisites: payee});
  });

  app.get('/b2b/requisites/file', async (request, reply) => {
    context.customer(request);
    const lines = [{text: 'Реквизиты для\u00a0оплаты', isTitle: true}, ...PAYEE_ROWS];
    return reply.type('application/pdf').send(await makePdf(lines));
  });
};
