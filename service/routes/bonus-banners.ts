import * as z from '@lmco/core-schema';
import type {PromoBannersHttpSchema} from '../../packages/benefits/fmodule-promotion-banners/src/server';
import {pluralNoun} from '../../packages/core/core-utils/src/texts';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {read} from '../errors';
import {createBonuses} from '../world/loyalties';
import {cashbackLevels, createOrderBonuses} from '../world/order-bonuses';
import {createPlacedOrders} from '../world/placed-orders';
import {findStore} from '../world/stores';

const bannersAnswer = answerFor<typeof PromoBannersHttpSchema>();

const query = z.object({
  type: z.string(),
  shipment_number: z.optional(z.string()),
  store_id: z.optional(z.string()),
  order_number: z.optional(z.string()),
});

/** The hypermarket, because large orders earn the most bonuses. */
const ANNOUNCED_RETAILER_IDS: readonly number[] = [1];

/** Routes for the banners of the bonus programme on other screens. */
export const routes: Routes = (app, context) => {
  const bonuses = context.store(createBonuses);
  const orderBonuses = context.store(createOrderBonuses);
  const placed = context.store(createPlacedOrders);

  app.get('/loyalties/olva_loyalty/promo_banners', async request => {
    const account = context.customer(request);
    const {type, shipment_number: number = '', store_id: storeId} = read(query, request.query);
    const {status} = bonuses.current.of(account);
    const {retailerId = 0} = findStore(Number(storeId)) ?? {};
    if (
      type === 'universal_announce' &&
      ANNOUNCED_RETAILER_IDS.includes(retailerId) &&
      status !== 'unavailable'
    ) {
      const {percent, withSubscription} = cashbackLevels.at(-1)!;
      const most = orderBonuses.current.isSubscriber(account.id) ? withSubscription : percent;
      return bannersAnswer({
        universalAnnounce: {
          title: `Вернём до\u00a0${most}% бонусами`,
          text: 'За\u00a0большие заказы',
          link: 'lumeco://loyalty_balance_modal',
        },
      });
    }
    const found = placed.current.findShipment(number, account.id);
    const canJoin = status === 'not_registered' || status === 'no_olva_id';
    if (type !== 'delayed_accruals' || !found || !canJoin) return bannersAnswer({});
    const {order, shipment} = found;
    if (!orderBonuses.current.areBonusesPending(shipment)) return bannersAnswer({});
    const amount = orderBonuses.current.missedBonusesOf(order, shipment);
    if (amount === 0) return bannersAnswer({});
    const noun = pluralNoun({amount, one: 'бонус', few: 'бонуса', many: 'бонусов'});
    return bannersAnswer({
      delayedAccruals: {
        title: `${amount.toLocaleString('ru')}\u00a0${noun} за\u00a0этот заказ`,
        text: 'Начните копить, и\u00a0мы их начислим',
        link: 'lumeco://loyalty_registration',
      },
    });
  });
};
