import type {
  LoyaltiesHttpSchema,
  LoyaltyBalanceHttpSchema,
} from '../../packages/benefits/smodule-loyalties/src/server';
import {ELoyaltyIds} from '../../packages/core/core-utils/src/enums';
import type {AnnounceHttpSchema} from '../../packages/shops/fmodule-retailer-announce/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound} from '../errors';
import {findShopCard, membershipOf} from '../world/loyalties';
import {bare, picturePath} from '../world/pictures';

const loyaltiesAnswer = answerFor<typeof LoyaltiesHttpSchema>();
const balanceAnswer = answerFor<typeof LoyaltyBalanceHttpSchema>();
const shopCardAnswer = answerFor<typeof AnnounceHttpSchema>();

/** The bonus programme, and the cards of single shops. */
export const routes: Routes = (app, context) => {
  const canSpend = () => context.flags.state('loyalty_spend_bonuses') === '1';
  const notSpent = {
    components: {chargeCheckout: {text: 'Сейчас бонусами не\u00a0заплатить', disabled: true}},
  };

  app.get('/loyalties', async request => {
    const membership = membershipOf(context.customer(request));
    const informing = canSpend() ? undefined : notSpent;
    return loyaltiesAnswer({data: [{loyaltyId: ELoyaltyIds.olvaLoyalty, ...membership, informing}]});
  });

  app.get(`/loyalties/${ELoyaltyIds.olvaLoyalty}/balance`, async request => {
    const {balance} = membershipOf(context.customer(request));
    if (balance === null) throw notFound('Вы ещё не в программе');
    return balanceAnswer({balance: {amount: balance}});
  });

  app.get<{Params: {slug: string}}>('/retailer_cards/:slug', async request => {
    const card = findShopCard(request.params.slug);
    if (!card) throw notFound('У этого магазина нет своей карты');
    const service = `${request.protocol}://${request.host}`;
    const {title, description, picture, rules} = card;
    return shopCardAnswer({
      title,
      description,
      image: service + picturePath(bare(picture), 'bare', 360),
      hints: [`Добавляя карту, вы соглашаетесь с [link=${service}/site/legal/shop-cards]${rules}[/link]`],
      addCardButton: {title: 'Добавить карту'},
    });
  });
};
