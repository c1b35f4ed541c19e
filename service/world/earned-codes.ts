import {accountIdOf} from '../accounts';
import type {ServiceContext} from '../context';
import {createBrandPages} from './brand-pages';
import {createCrowns} from './crowns';
import {allCustomers} from './customers';
import {createGoals} from './goals';
import {type PlacedOrder, stageOf} from './placed-order';
import {createPlacedOrders} from './placed-orders';
import {createPromoCodes, type PromoHistory, THANKS} from './promo-codes';

/** So many friends may be invited by one customer. */
const MOST_FRIENDS = THANKS.length;

/** Promo codes that customers have earned: for friends, by their crown or a goal, for a brand's task, in a game. */
export const createEarnedCodes = (context: ServiceContext) => {
  const brandPages = context.store(createBrandPages);
  const crowns = context.store(createCrowns);
  const goals = context.store(createGoals);
  const placed = context.store(createPlacedOrders);
  const promoCodes = context.store(createPromoCodes);
  const won = new Map<string, ReadonlySet<string>>();

  /** Friends count once their first order is there. */
  const friendsOf = (accountId: string): number => {
    const customer = allCustomers.find(known => accountIdOf(known) === accountId);
    const {code} = promoCodes.current.invitationOf(accountId);
    const arrived = placed.current
      .withPromoCode(code)
      .filter(({shipments}) => shipments.some(shipment => stageOf(shipment, context.now()) === 'shipped'));
    return Math.min((customer?.invitedFriends ?? 0) + arrived.length, MOST_FRIENDS);
  };

  const forFriends = (accountId: string): readonly string[] => THANKS.slice(0, friendsOf(accountId));
  const wonBy = (accountId: string): ReadonlySet<string> => won.get(accountId) ?? new Set();

  const earnedBy = (accountId: string): ReadonlySet<string> =>
    new Set([
      ...forFriends(accountId),
      ...crowns.current.codesOf(accountId),
      ...goals.current.codesOf(accountId),
      ...brandPages.current.codesOf(accountId),
      ...wonBy(accountId),
    ]);

  /** An order that was called off doesn't count, and gives its code back. */
  const isKept = ({shipments}: PlacedOrder) => shipments.some(({canceledAt}) => canceledAt === null);
  const keptOf = (accountId: string) => placed.current.ofAccount(accountId).filter(isKept);
  const usedBy = (accountId: string): ReadonlySet<string> =>
    new Set(keptOf(accountId).flatMap(({promotion}) => promotion?.value ?? []));

  /** By it a code is given or refused; guests have none. */
  const historyOf = (accountId: string | undefined, companyId?: number): PromoHistory =>
    accountId === undefined
      ? {hasOrdered: false, used: new Set()}
      : {
          hasOrdered: keptOf(accountId).length > 0,
          hasCompanyOrdered: companyId !== undefined && placed.current.ofCompany(companyId).some(isKept),
          used: usedBy(accountId),
          gifts: earnedBy(accountId),
        };

  return {
    forFriends,
    isLimitReached: (accountId: string) => friendsOf(accountId) >= MOST_FRIENDS,
    win: (accountId: string, code: string) => void won.set(accountId, new Set([...wonBy(accountId), code])),
    hasOrdered: (accountId: string): boolean => keptOf(accountId).length > 0,
    isUsed: (accountId: string, code: string): boolean => usedBy(accountId).has(code),
    historyOf,
    /** Nobody is offered what would be refused. */
    canUse(accountId: string | undefined, code: string): boolean {
      const promo = promoCodes.current.find(code);
      return promo !== undefined && !promoCodes.current.whoCan(promo, historyOf(accountId));
    },
  };
};
