import type {LoyaltyStatisticsHttpSchema} from '../../packages/benefits/fmodule-loyalty-statistics/src/server';
import type {OperationsSchema} from '../../packages/benefits/fmodule-olva-loyalty-balance/src/operations/server';
import type {UserProfitHttpSchema} from '../../packages/benefits/smodule-user-profit/src/server';
import {ELoyaltyIds} from '../../packages/core/core-utils/src/enums';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {formatTownTime} from '../time';
import {type BonusOperation, createBonuses} from '../world/loyalties';
import {createPlacedOrders, stageOf} from '../world/placed-orders';

const operationsAnswer = answerFor<typeof OperationsSchema>();
const statisticsAnswer = answerFor<typeof LoyaltyStatisticsHttpSchema>();
const profitAnswer = answerFor<typeof UserProfitHttpSchema>();

const programme = `/loyalties/${ELoyaltyIds.olvaLoyalty}`;

const sumOf = (operations: readonly BonusOperation[]): number =>
  operations.reduce((sum, {amount}) => sum + amount, 0);

/** Routes for the history of a customer's bonuses. The balance is always the sum of the history. */
export const routes: Routes = (app, context) => {
  const bonuses = context.store(createBonuses);
  const placed = context.store(createPlacedOrders);

  const totalsOf = (account: {readonly id: string}) => {
    const past = bonuses.current.operationsOf(account).filter(({at}) => at <= context.now());
    return {
      accrualTotal: sumOf(past.filter(({kind}) => kind === 'accrual')),
      // Bonuses that were returned don't count as spent.
      chargeTotal: Math.abs(sumOf(past.filter(({kind}) => kind !== 'accrual'))),
    };
  };

  app.get(`${programme}/operations`, async request => {
    const operations = bonuses.current.operationsOf(context.customer(request));
    return operationsAnswer({
      operations: operations.slice(0, 200).map(({kind, amount, at, title}, index) => ({
        id: `${at}-${index}`,
        kind: kind === 'charge' ? 'charge' : 'accrual',
        amount: Math.abs(amount),
        date: formatTownTime(at),
        title,
        ...(at > context.now() && {isExpected: true}),
      })),
    });
  });

  app.get(`${programme}/statistics`, async request => {
    const account = context.customer(request);
    return statisticsAnswer(
      bonuses.current.operationsOf(account).length > 0
        ? totalsOf(account)
        : {accrualTotal: null, chargeTotal: null},
    );
  });

  /** Total savings of all delivered orders: discounts, promo codes and bonuses. */
  app.get('/user_profit', async request => {
    const orders = placed.current.ofAccount(context.customer(request).id);
    const delivered = orders
      .flatMap(({shipments}) => shipments)
      .filter(shipment => stageOf(shipment, context.now()) === 'shipped');
    const saved = delivered.reduce(
      (sum, {costs: {discount, promo = 0, bonuses: paid}}) =>
        sum + discount + promo + (paid ? paid.goods + paid.delivery : 0),
      0,
    );
    const roubles = Math.floor(saved / 100).toLocaleString('ru');
    return profitAnswer({
      profit:
        saved >= 100
          ? {
              firstShippingText: 'Выгода копится с\u00a0первой доставки',
              profitTotalText: `С\u00a0нами вы сэкономили ${roubles}\u00a0₽`,
            }
          : null,
      profitAchievements: {
        button: {title: 'Ещё выгоднее', subtitle: 'С\u00a0вашими промокодами'},
        profitDescription: 'Скидки, промокоды и\u00a0бонусы за\u00a0всё время',
        profitPlaceholder: 'Здесь будет видно, сколько вы сэкономили',
      },
    });
  });
};
