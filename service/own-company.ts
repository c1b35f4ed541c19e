import {notFound} from './errors';
import type {Companies, Company} from './world/companies';

/** The company, if this customer buys for it: nobody reads others' papers. */
export const demandCompany = (companies: Companies, accountId: string, companyId: number): Company => {
  const company = companies.find(accountId, companyId);
  if (!company) throw notFound('Эта компания вам больше не\u00a0доступна');
  return company;
};
