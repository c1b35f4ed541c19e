import {notFound} from './errors';
import type {Companies, Company} from './world/companies';

/**
 * Returns the company if this customer buys for it. Otherwise the response is a 404, because nobody may read
 * the documents of others.
 */
export const requireOwnCompany = (companies: Companies, accountId: string, companyId: number): Company => {
  const company = companies.find(accountId, companyId);
  if (!company) throw notFound('Эта компания вам больше не\u00a0доступна');
  return company;
};
