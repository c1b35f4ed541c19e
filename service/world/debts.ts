import type {ServiceContext} from '../context';
import {allCustomers} from './customers';

/** What customers owe for orders that were brought before they were paid, in kopecks. */
export const createDebts = (context: ServiceContext) => {
  const settled = new Set<string>();
  return {
    of(accountId: string): number {
      if (settled.has(accountId) || context.flags.state('user_debt') !== '1') return 0;
      const customer = allCustomers.find(({phone}) => context.accounts.byPhone(phone)?.id === accountId);
      return customer?.debt ?? 0;
    },
    settle: (accountId: string) => void settled.add(accountId),
    reopen: (accountId: string) => void settled.delete(accountId),
  };
};
