import * as z from '@lmco/core-schema';
import type {LadderHttpSchema} from '../../packages/benefits/fmodule-cashback-ladder/src/server';
import type {SaleBannerHttpSchema} from '../../packages/benefits/fmodule-olva-prime-sale-banner/src/server';
import type {RetailerAccrualsHttpSchema} from '../../packages/benefits/fmodule-pl-retailer-accruals/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, read, refuse} from '../errors';
import {bonusGround, findShopCard} from '../world/loyalties';
import {cashbackLevels, cashbackOf, createOrderBonuses} from '../world/order-bonuses';
import {picturePath, withoutBackground} from '../world/pictures';
import {createPlacedOrders} from '../world/placed-orders';
import {findRetailer} from '../world/retailers';
import {findStore} from '../world/stores';

const ladderAnswer = answerFor<typeof LadderHttpSchema>();
const bannerAnswer = answerFor<typeof SaleBannerHttpSchema>();
const accrualsAnswer = answerFor<typeof RetailerAccrualsHttpSchema>();

const sum = z.mapped(z.string().check(z.regex(/^\d{1,9}(\.\d+)?$/)), Number);
const mark = z.enum(['0', '1']);
const ladderQuery = z.object({
  shipment_total: sum,
  has_alcohol: mark,
  vertical: z.string(),
  retailer_slug: z.string(),
});
const bannerQuery = z.object({shipmentTotal: sum, hasAlcohol: mark, vertical: z.string(), isDuziRirGo: mark});
const accrualsQuery = z.object({shipment_total: z.optional(sum), order_number: z.optional(z.string())});

const components = '/external_partners/services/olva_prime/components';

/** The cashback level that this sum reaches, with the progress to the next one. */
const cashbackProgressAt = (kopecks: number) => {
  const reached = cashbackLevels.findLastIndex(({from}) => kopecks >= from);
  const [level, next] = [cashbackLevels[reached]!, cashbackLevels[reached + 1]];
  return {
    text: `Вернём ${level.withSubscription}% бонусами`,
    progress: next ? reached + (kopecks - level.from) / (next.from - level.from) : reached,
    nextLevelFrom: next && next.from / 100,
  };
};

/**
 * Routes that return what a cart would earn: bonuses with the subscription, and points on the retailer's
 * card.
 */
export const routes: Routes = (app, context) => {
  const bonuses = context.store(createOrderBonuses);
  const placed = context.store(createPlacedOrders);

  const requireOffered = (isOffered: boolean) => {
    if (!isOffered)
      throw refuse({status: 422, type: 'not_offered', humanMessage: 'Это не\u00a0для\u00a0вас'});
  };

  app.get(`${components}/cart_accruals_ladder`, async request => {
    const {id} = context.customer(request);
    const {shipment_total: total, vertical} = read(ladderQuery, request.query);
    requireOffered(
      bonuses.current.isMember(id) && bonuses.current.isSubscriber(id) && vertical.toLowerCase() !== 'pharm',
    );
    return ladderAnswer({
      levels: cashbackLevels.map(({withSubscription}) => `${withSubscription}%`),
      ...cashbackProgressAt(Math.round(total * 100)),
    });
  });

  app.get(`${components}/cart_sale_prime_banner`, async request => {
    const {id} = context.customer(request);
    const {shipmentTotal, hasAlcohol} = read(bannerQuery, request.query);
    requireOffered(bonuses.current.isMember(id) && !bonuses.current.isSubscriber(id));
    const goods = Math.round(shipmentTotal * 100);
    const costs = {goods, discount: 0, delivery: 0, service: 0, total: goods};
    return bannerAnswer({
      data: {
        logo: `${request.protocol}://${request.host}${picturePath(withoutBackground('💎'), 'bare', 240)}`,
        title: 'С\u00a0подпиской Vuzez бонусов вдвое больше',
        text: 'За\u00a0**этот заказ** вернём',
        // The request doesn't say how much of the total is for alcohol.
        ...(hasAlcohol === '1' && {noteForAlcohol: 'Не\u00a0начисляем бонусы на\u00a0алкоголь'}),
        precalculatedBonuses: hasAlcohol === '1' ? 0 : cashbackOf(costs, true),
      },
    });
  });

  app.get<{Params: {slug: string}}>('/retailer_loyalties/:slug/accruals', async request => {
    const {id} = context.customer(request);
    const card = findShopCard(request.params.slug);
    if (!card) throw notFound('У этого магазина нет своей карты');
    const {shipment_total: total = 0, order_number: number} = read(accrualsQuery, request.query);
    const order = number === undefined ? undefined : placed.current.find(number, id);
    if (number !== undefined && !order) throw notFound('Заказ не нашёлся');
    const takesPart = (storeId: number) => {
      const retailer = findRetailer(findStore(storeId)?.retailerId ?? 0);
      return retailer !== undefined && card.retailerSlugs.includes(retailer.slug);
    };
    const goods = order
      ? order.shipments
          .filter(({storeId, canceledAt}) => canceledAt === null && takesPart(storeId))
          .reduce((all, {costs}) => all + costs.goods, 0)
      : Math.round(total * 100);
    const service = `${request.protocol}://${request.host}`;
    return accrualsAnswer({
      title: `Баллы «${card.name}»`,
      tooltipText:
        'Магазин начислит баллы, когда вы\u00a0получите заказ. Потратить их\u00a0можно в\u00a0нём\u00a0же',
      bonusesBlock: {
        amount: Math.floor((goods * card.cashback) / 100),
        iconUrl: service + picturePath(withoutBackground(card.picture), 'bare', 120),
        ...(card.colour && {backgroundImageUrl: service + bonusGround(card.colour)}),
      },
    });
  });
};
