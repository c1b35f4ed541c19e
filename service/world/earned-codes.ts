import {findCustomer} from '../accounts';
import type {ServiceContext} from '../context';
import {createBrandPages} from './brand-pages';
import {createCrowns} from './crowns';
import {createGoals} from './goals';
import {type PlacedOrder, stageOf} from './placed-order';
import {createPlacedOrders} from './placed-orders';
import {createPromoCodes, FRIEND_REWARD_CODES, type PromoHistory} from './promo-codes';

/** How many friends a customer can invite. */
const MOST_FRIENDS = FRIEND_REWARD_CODES.length;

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
  const wonCodes = new Map<string, ReadonlySet<string>>();

  /** Friends count after their first order is delivered. */
  const friendsOf = (accountId: string): number => {
    const customer = findCustomer(accountId);
    const {code} = promoCodes.current.invitationOf(accountId);
    const arrived = placed.current
      .withPromoCode(code)
      .filter(({shipments}) => shipments.some(shipment => stageOf(shipment, context.now()) === 'shipped'));
    return Math.min((customer?.invitedFriends ?? 0) + arrived.length, MOST_FRIENDS);
  };

  const rewardsForFriends = (accountId: string): readonly string[] =>
    FRIEND_REWARD_CODES.slice(0, friendsOf(accountId));
  const wonBy = (accountId: string): ReadonlySet<string> => wonCodes.get(accountId) ?? new Set();

  const earnedBy = (accountId: string): ReadonlySet<string> =>
    new Set([
      ...rewardsForFriends(accountId),
      ...crowns.current.codesOf(accountId),
      ...goals.current.codesOf(accountId),
      ...brandPages.current.codesOf(accountId),
      ...wonBy(accountId),
    ]);

  /**
   * Whether any part of the order isn't cancelled. A cancelled order doesn't count, and its promo code can be
   * used again.
   */
  const isNotCancelled = ({shipments}: PlacedOrder) => shipments.some(({canceledAt}) => canceledAt === null);
  const activeOrdersOf = (accountId: string) => placed.current.ofAccount(accountId).filter(isNotCancelled);
  const usedBy = (accountId: string): ReadonlySet<string> =>
    new Set(activeOrdersOf(accountId).flatMap(({promotion}) => promotion?.value ?? []));

  /** The history that decides whether a customer can use a promo code. Guests have none. */
  const historyOf = (accountId: string | undefined, companyId?: number): PromoHistory =>
    accountId === undefined
      ? {hasOrdered: false, used: new Set()}
      : {
          hasOrdered: activeOrdersOf(accountId).length > 0,
          hasCompanyOrdered:
            companyId !== undefined && placed.current.ofCompany(companyId).some(isNotCancelled),
          used: usedBy(accountId),
          gifts: earnedBy(accountId),
        };

  return {
    rewardsForFriends,
    isLimitReached: (accountId: string) => friendsOf(accountId) >= MOST_FRIENDS,
    addWonCode: (accountId: string, code: string) =>
      void wonCodes.set(accountId, new Set([...wonBy(accountId), code])),
    hasOrdered: (accountId: string): boolean => activeOrdersOf(accountId).length > 0,
    isUsed: (accountId: string, code: string): boolean => usedBy(accountId).has(code),
    historyOf,
    /**
     * Whether the customer can use the promo code, so that the app never offers one that would be refused.
     */
    canUse(accountId: string | undefined, code: string): boolean {
      const promo = promoCodes.current.find(code);
      return promo !== undefined && !promoCodes.current.customerRefusalOf(promo, historyOf(accountId));
    },
  };
};
