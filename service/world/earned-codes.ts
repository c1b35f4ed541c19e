import {accountIdOf} from '../accounts';
import type {ServiceContext} from '../context';
import {createBrandPages} from './brand-pages';
import {createCrowns} from './crowns';
import {allCustomers} from './customers';
import {createGoals} from './goals';
import {type PlacedOrder, stageOf} from './placed-order';
import {createPlacedOrders} from './placed-orders';
import {createPromoCodes, type PromoHistory, THANKS} from './promo-codes';

/** How many friends a customer can invite. */
const MOST_FRIENDS = THANKS.length;

/**
 * Promo codes that customers have earned: for inviting friends, monthly levels, goals, tasks of brands and
 * games.
 */
export const createEarnedCodes = (context: ServiceContext) => {
  const brandPages = context.store(createBrandPages);
  const crowns = context.store(createCrowns);
  const goals = context.store(createGoals);
  const placed = context.store(createPlacedOrders);
  const promoCodes = context.store(createPromoCodes);
  const won = new Map<string, ReadonlySet<string>>();

  /** Friends count after their first order is delivered. */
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

  /**
   * Whether any part of the order isn't cancelled. A cancelled order doesn't count, and its promo code can be
   * used again.
   */
  const isKept = ({shipments}: PlacedOrder) => shipments.some(({canceledAt}) => canceledAt === null);
  const keptOf = (accountId: string) => placed.current.ofAccount(accountId).filter(isKept);
  const usedBy = (accountId: string): ReadonlySet<string> =>
    new Set(keptOf(accountId).flatMap(({promotion}) => promotion?.value ?? []));

  /** The history that decides whether a customer can use a promo code. Guests have none. */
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
    /**
     * Whether the customer can use the promo code, so that the app never offers one that would be refused.
     */
    canUse(accountId: string | undefined, code: string): boolean {
      const promo = promoCodes.current.find(code);
      return promo !== undefined && !promoCodes.current.whoCan(promo, historyOf(accountId));
    },
  };
};
