import * as z from '@lmco/core-schema';
import type {ProgrammeInfoHttpSchema} from '../../packages/benefits/fmodule-retailer-card-operations/src/server';
import type {RetailerCardsHttpSchema} from '../../packages/benefits/fmodule-retailer-cards/src/list/server';
import type {RegisteredCardHttpSchema} from '../../packages/benefits/fmodule-retailer-cards/src/registered/server';
import type {
  LoyaltiesHttpSchema,
  LoyaltyBalanceHttpSchema,
  RegistrationHttpSchema,
} from '../../packages/benefits/smodule-loyalties/src/server';
import type {OlvaLoyaltyInfoHttpSchema} from '../../packages/benefits/smodule-olva-loyalty-info/src/server';
import type {
  RetailerLoyaltiesHttpSchema,
  RetailerLoyaltyHttpSchema,
} from '../../packages/benefits/smodule-retailer-loyalties/src/server';
import {ELoyaltyIds} from '../../packages/core/core-utils/src/enums';
import type {AnnounceHttpSchema} from '../../packages/shops/fmodule-retailer-announce/src/server';
import type {Account} from '../accounts';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, read, refuse} from '../errors';
import {formatTownTime} from '../time';
import {bonusGround, createBonuses, createShopCards, findShopCard, shopCards} from '../world/loyalties';
import {createOrderBonuses} from '../world/order-bonuses';
import {pictureOf, picturePath, withoutBackground} from '../world/pictures';
import {createPlacedOrders} from '../world/placed-orders';
import {createSubscriptions} from '../world/subscriptions';

const loyaltiesAnswer = answerFor<typeof LoyaltiesHttpSchema>();
const balanceAnswer = answerFor<typeof LoyaltyBalanceHttpSchema>();
const registrationAnswer = answerFor<typeof RegistrationHttpSchema>();
const infoAnswer = answerFor<typeof OlvaLoyaltyInfoHttpSchema>();
const shopCardAnswer =
  answerFor<
    readonly [typeof AnnounceHttpSchema, typeof ProgrammeInfoHttpSchema, typeof RegisteredCardHttpSchema]
  >();
const shopCardsAnswer = answerFor<typeof RetailerCardsHttpSchema>();
const programmesAnswer = answerFor<typeof RetailerLoyaltiesHttpSchema>();
const programmeAnswer = answerFor<typeof RetailerLoyaltyHttpSchema>();

const registrationBody = z.object({personal_agreement: z.boolean(), advertising_agreement: z.boolean()});
const text = z.optional(z.string().check(z.maxLength(40)));
const cardBody = z.object({card_number: text, phone: text});

const programme = `/loyalties/${ELoyaltyIds.olvaLoyalty}`;

/** Routes for the bonus programme and the loyalty cards of retailers. */
export const routes: Routes = (app, context) => {
  const bonuses = context.store(createBonuses);
  const orderBonuses = context.store(createOrderBonuses);
  const placed = context.store(createPlacedOrders);
  const subscriptions = context.store(createSubscriptions);
  const cards = context.store(createShopCards);
  const canSpend = () => context.flags.state('loyalty_spend_bonuses') === '1';
  const spendingDisabled = {
    components: {
      chargeCheckout: {text: 'Сейчас бонусами не\u00a0заплатить', disabled: true},
      balanceMain: {tooltip: 'Сейчас бонусами не\u00a0заплатить. Чиним'},
      balanceProfile: {tooltip: 'Сейчас бонусами не\u00a0заплатить. Чиним'},
      balanceModal: {
        title: 'Бонусами пока не\u00a0заплатить',
        subtitle: 'Чиним. Накопленное никуда не\u00a0денется',
      },
    },
  };

  app.get('/loyalties', async request => {
    const membership = bonuses.current.of(context.customer(request));
    const informing = canSpend() ? undefined : spendingDisabled;
    return loyaltiesAnswer({data: [{loyaltyId: ELoyaltyIds.olvaLoyalty, ...membership, informing}]});
  });

  app.get(`${programme}/balance`, async request => {
    const {balance} = bonuses.current.of(context.customer(request));
    if (balance === null) throw notFound('Вы ещё не в программе');
    return balanceAnswer({balance: {amount: balance}});
  });

  app.post(`${programme}/registration`, async request => {
    const account = context.customer(request);
    const {personal_agreement: hasAgreed} = read(registrationBody, request.body);
    if (!hasAgreed)
      throw refuse({
        status: 422,
        type: 'no_agreement',
        humanMessage: 'Чтобы копить бонусы, примите условия программы',
      });
    const isNew = !bonuses.current.isMember(account);
    if (!bonuses.current.join(account))
      throw refuse({
        status: 422,
        type: 'registration_refused',
        humanMessage: 'Банк пока не подтвердил участие. Попробуйте завтра',
      });
    const orders = isNew ? placed.current.ofAccount(account.id) : [];
    for (const order of orders)
      for (const shipment of order.shipments)
        if (orderBonuses.current.areBonusesPending(shipment))
          orderBonuses.current.updateEarnedBonuses(order, shipment);
        // Earlier orders earned nothing.
        else shipment.earnedBonuses = 0;
    return registrationAnswer({status: bonuses.current.of(account).status});
  });

  app.get(`${programme}/info`, async request => {
    const account = context.guestOrCustomer(request);
    const service = `${request.protocol}://${request.host}`;
    const picture = (emoji: string) => service + picturePath(withoutBackground(emoji), 'bare', 240);
    const site = (page: string) => `${service}/site/legal/${page}`;
    const urls = {
      PERSONAL_AGREEMENT_URL: site('bonuses'),
      PERSONAL_DATA_PROCESSING_URL: site('privacy'),
      MARKETING_AGREEMENT_URL: site('letters'),
      HOW_TO_URL: `${service}/site/bonuses`,
    };
    const subscription = account && subscriptions.current.of(account);
    const worth = {
      icon: picture('🪙'),
      title: '1\u00a0бонус\u00a0— 1\u00a0рубль',
      description: 'Списывайте при оформлении заказа',
    };
    const pause = {
      icon: picture('🕐'),
      title: 'Начисляем через сутки',
      description: 'После получения заказа',
    };
    const notSpentYet = {description: 'Пока не\u00a0списываются', descriptionIcon: picture('🔧')};
    const retailersBanner = {
      title: 'Копятся в\u00a0каждом магазине',
      description: 'В\u00a0аптеках и\u00a0ресторанах тоже',
      icon: picture('🛍'),
      background: service + bonusGround('#FAF3E3'),
    };
    const sheet = {
      icon: picture('🪙'),
      background: service + bonusGround('#C9E7E9'),
      backgroundCompact: service + bonusGround('#E1F1F2'),
    };
    /** Shown to customers who haven't joined yet. */
    const invitation = {
      banners: [worth, pause],
      urls,
      additionalInfo: {description: 'Участие бесплатное'},
      ...(!canSpend() && {
        warning: {title: 'Чиним оплату бонусами', description: 'Копить уже можно'},
      }),
    };
    return infoAnswer({
      registered: {
        title: 'Бонусы Векто',
        buttonTitle: 'Понятно',
        banners: [canSpend() ? worth : {...worth, ...notSpentYet}, pause],
        retailersBanner,
        urls,
        subscription: {
          active: subscription !== undefined,
          text: subscription ? 'Бонусов вдвое больше' : 'Вдвое больше бонусов',
          ...(subscription && {type: subscription.kind, expiredAt: formatTownTime(subscription.expiresAt)}),
        },
      },
      notRegistered: {
        type: 'redesign_registration_flow',
        title: 'Копите бонусы и\u00a0платите ими',
        description: 'За каждый заказ вернём до\u00a05% бонусами. Один бонус\u00a0— один рубль',
        buttonTitle: 'Начать копить',
        ...invitation,
        notifications: {registrationWorks: 'Теперь за\u00a0заказы приходят бонусы'},
        bottomsheet: {
          ...sheet,
          title: 'Копите бонусы и\u00a0платите ими',
          description: 'До\u00a05% вернётся с\u00a0каждого заказа',
        },
        modalAgreementStep: {title: 'Осталось согласиться с\u00a0условиями'},
      },
      noOlvaId: {
        title: 'Бонусы копятся с\u00a0Olva\u00a0ID',
        description: 'Привяжите его к\u00a0профилю\u00a0— это займёт минуту',
        buttonTitle: 'Привязать Olva\u00a0ID',
        ...invitation,
        retailersBanner,
        bottomsheet: {
          ...sheet,
          title: 'Бонусы копятся с\u00a0Olva\u00a0ID',
          description: 'Привяжите его к\u00a0профилю\u00a0— это займёт минуту',
        },
      },
    });
  });

  const describeProgramme = (account: Account, card: (typeof shopCards)[number]) => ({
    loyaltySlug: card.slug,
    loyaltyName: card.name,
    retailerSlugs: card.retailerSlugs,
    status: cards.current.has(account, card.slug) ? 'registered' : 'not_registered',
    registrationFlow: card.registrationFlow,
    precalcBonuses: true,
  });

  app.get('/retailer_loyalties', async request => {
    const account = context.customer(request);
    return programmesAnswer({loyalties: shopCards.map(card => describeProgramme(account, card))});
  });

  const findProgramme = (slug: string) => {
    const card = findShopCard(slug);
    if (!card) throw notFound('У этого магазина нет своей карты');
    return card;
  };

  app.post<{Params: {slug: string}}>('/retailer_loyalties/:slug/card', async request => {
    const account = context.customer(request);
    const card = findProgramme(request.params.slug);
    const {card_number: number = ''} = read(cardBody, request.body);
    if (!cards.current.add(account, card, number))
      throw refuse({
        status: 422,
        type: 'unknown_card',
        humanMessage: 'Такой карты нет. Проверьте номер',
        field: 'card_number',
      });
    return programmeAnswer({loyalty: describeProgramme(account, card)});
  });

  app.delete<{Params: {slug: string}}>('/retailer_loyalties/:slug/card', async request => {
    const account = context.customer(request);
    const card = findProgramme(request.params.slug);
    cards.current.remove(account, card.slug);
    return programmeAnswer({loyalty: describeProgramme(account, card)});
  });

  /** The loyalty cards for the customer's list. */
  app.get('/retailer_cards', async request => {
    const account = context.customer(request);
    const service = `${request.protocol}://${request.host}`;
    const describe = ({slug, name, picture, benefits}: (typeof shopCards)[number]) => ({
      loyaltySlug: slug,
      title: name,
      image: service + picturePath(pictureOf(picture), 'emblem', 120),
      benefits,
    });
    const has = ({slug}: (typeof shopCards)[number]) => cards.current.has(account, slug);
    return shopCardsAnswer({
      registered: shopCards.filter(has).map(describe),
      notRegistered: shopCards.filter(card => !has(card)).map(describe),
    });
  });

  app.get<{Params: {slug: string}}>('/retailer_cards/:slug', async request => {
    const card = findProgramme(request.params.slug);
    const service = `${request.protocol}://${request.host}`;
    const {name, picture, rules, cashback} = card;
    const account = context.guestOrCustomer(request);
    // Customers who have the card see no invitation.
    const {title, description} =
      account && cards.current.has(account, card.slug)
        ? {
            title: `Карта «${name}» у\u00a0вас`,
            description: `За\u00a0каждый заказ на\u00a0неё возвращается ${cashback * 100}% баллами`,
          }
        : card;
    return shopCardAnswer({
      title,
      description,
      image: service + picturePath(withoutBackground(picture), 'bare', 360),
      hints: [`Добавляя карту, вы соглашаетесь с [link=${service}/site/legal/shop-cards]${rules}[/link]`],
      keyboardType: card.hasLetters ? 'default' : 'number-pad',
      addCardButton: {title: 'Добавить карту'},
      buttonTitle: 'Все карты',
      feedbacks: {
        addCardSuccess: `Карта «${name}» добавлена`,
        deleteCardSuccess: `Карты «${name}» больше нет`,
      },
    });
  });
};
