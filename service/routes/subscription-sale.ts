import * as z from '@lmco/core-schema';
import type {FastifyRequest} from 'fastify';
import type {OlvaPrimeModalHttpSchema} from '../../packages/benefits/fmodule-olva-prime/src/server';
import type {
  AppliedAttach,
  PrimeNativeSaleBillingInfoHttpSchema,
  PrimeNativeSaleOfferV2HttpSchema,
} from '../../packages/benefits/fmodule-olva-prime-native-sale/src/server';
import {pluralNoun} from '../../packages/core/core-utils/src/texts';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, read, refuse} from '../errors';
import {hiddenFields, isAppAddress, makePage, parseForms, withQuery} from '../web-page';
import {externalPartners} from '../world/external-partners';
import {createOrderBonuses} from '../world/order-bonuses';
import {onColour, picturePath, withoutBackground} from '../world/pictures';
import {createPlacedOrders} from '../world/placed-orders';
import {createSubscriptionPayments, type SubscriptionPayment} from '../world/subscription-payments';
import {
  controlPathOf,
  createSubscriptions,
  describeRenewal,
  isOnTrial,
  lastDayOf,
  type Subscription,
  subscriptionPrices,
} from '../world/subscriptions';

const offerAnswer = answerFor<typeof PrimeNativeSaleOfferV2HttpSchema>();
const billingAnswer = answerFor<typeof PrimeNativeSaleBillingInfoHttpSchema>();
const modalAnswer = answerFor<typeof OlvaPrimeModalHttpSchema>();

const text = z.string().check(z.maxLength(100));
const attachBody = z.object({
  olvaPrimeSubscriptionState: z.optional(z.literal('applied')),
  payment: z.optional(text),
});
const visitSchema = z.object({payment: text});
const formSchema = z.object({payment: text, outcome: z.enum(['paid', 'late', 'refused'])});

const priceOf = (kind: Subscription['kind']) => `${subscriptionPrices[kind]}\u00a0₽ в\u00a0месяц`;
const PRICE_TEXT = `Первые 30\u00a0дней бесплатно, затем ${priceOf('prime_basic')}`;
const PAYMENT_PAGE = '/subscription/payment';

const benefits = [
  {
    title: 'Вдвое больше бонусов',
    text: 'До\u00a010% с\u00a0каждого заказа',
    emoji: '🎁',
    colour: 'e1f1f2',
    isBonuses: true,
  },
  {
    title: 'Бонусы по\u00a0ступеням',
    text: 'Чем больше корзина, тем выше процент',
    emoji: '🛒',
    colour: 'fbedea',
  },
  {
    title: 'Пять сервисов внутри',
    text: 'От\u00a0кино до\u00a0такси',
    emoji: '🍿',
    colour: 'faf3e3',
    badgeTitle: 'Новое',
  },
];

const showBenefits = (service: string) =>
  benefits.map(({emoji, colour, ...benefit}) => ({
    ...benefit,
    iconUrl: service + picturePath(onColour(emoji, colour), 'whole', 240),
  }));

/** The subscription's end, price and earned bonuses. */
const termsOf = (subscription: Subscription, bonuses: number) => {
  const {kind, isRenewed} = subscription;
  const isFree = isOnTrial(subscription);
  const noun = pluralNoun({amount: bonuses, one: 'бонус', few: 'бонуса', many: 'бонусов'});
  return [
    {title: isFree ? 'Бесплатно' : 'Оплачена', text: `до\u00a0${lastDayOf(subscription)}`},
    isRenewed
      ? {title: isFree ? 'Затем' : 'Стоит', text: priceOf(kind)}
      : {title: 'Продление', text: 'отключено'},
    ...(bonuses > 0 ? [{title: 'Принесла', text: `${bonuses.toLocaleString('ru')}\u00a0${noun}`}] : []),
  ];
};

const partners = [
  {
    title: 'Кино и\u00a0сериалы',
    emoji: '🍿',
    colour: '#fbedea',
    subtitle: 'Тысячи фильмов и\u00a0сериалов без рекламы',
    benefits: [
      'Премьеры сразу после проката',
      'Можно скачать в\u00a0дорогу',
      'Пять устройств на\u00a0одной подписке',
    ],
  },
  {
    title: 'Музыка',
    emoji: '🎧',
    colour: '#f1eef9',
    subtitle: 'Любимые песни и\u00a0подкасты',
    benefits: ['Без рекламы', 'Играет и\u00a0без интернета'],
  },
  {
    title: 'Книги',
    emoji: '📚',
    colour: '#eef5e6',
    subtitle: 'Читайте и\u00a0слушайте где угодно',
    benefits: ['Новинки и\u00a0классика', 'Закладки помнит каждое устройство'],
  },
  {
    title: 'Такси',
    emoji: '🚕',
    colour: '#faf3e3',
    subtitle: 'Скидка 10% на\u00a0каждую поездку',
    benefits: ['До\u00a010 поездок в\u00a0месяц', 'В\u00a0любое время суток'],
  },
  {
    title: 'Игры',
    emoji: '🎮',
    colour: '#e9f2f9',
    subtitle: 'Большие игры на\u00a0любом экране',
    benefits: ['Не\u00a0нужно ничего устанавливать', 'Каждый месяц новая игра в\u00a0подарок'],
  },
];

const salePage = (title: string, body: string) =>
  makePage({name: 'Vuzez', title, body: `<h1>${title}</h1>${body}`, footer: 'Это страница местного сервиса'});

const HTML = 'text/html; charset=utf-8';

/** Routes that offer the group's subscription, take the payment for it, and attach it to the customer. */
export const routes: Routes = (app, context) => {
  const subscriptions = context.store(createSubscriptions);
  const payments = context.store(createSubscriptionPayments);
  const bonuses = context.store(createOrderBonuses);
  const placed = context.store(createPlacedOrders);
  const prefix = '/external_partners/services/olva_prime';

  const serviceOf = ({protocol, host}: FastifyRequest) => `${protocol}://${host}`;

  /**
   * The subscription belongs to the customer's bank id. Without one the response is a 401, although the
   * session is valid.
   */
  const requireBankClient = (request: FastifyRequest) => {
    const account = context.customer(request);
    if (!account.attachedServices.includes('olvabank'))
      throw refuse({
        status: 401,
        type: 'no_olva_id',
        humanMessage: 'Привяжите Olva\u00a0ID, чтобы оформить подписку',
      });
    return account;
  };

  app.get(`${prefix}/offer/v2`, async request => {
    const subscription = subscriptions.current.of(requireBankClient(request));
    const service = serviceOf(request);
    return offerAnswer({
      data: {
        title: 'Выгода в\u00a0каждом заказе',
        subscription: {active: subscription !== undefined},
        button: subscription
          ? {
              title: 'Управлять подпиской',
              subtitle: describeRenewal(subscription),
              link: service + controlPathOf(subscription),
            }
          : {title: 'Попробовать бесплатно', subtitle: PRICE_TEXT},
        benefits: showBenefits(service),
        partnersModalsBlock: {
          title: 'И\u00a0ещё внутри',
          partners: partners.map(({title, emoji, colour, subtitle, benefits: partnerBenefits}) => ({
            title,
            iconUrl: service + picturePath(withoutBackground(emoji), 'bare', 240),
            backgroundColor: colour,
            details: {
              subtitle,
              benefits: partnerBenefits,
              text: 'Входит в\u00a0подписку, отдельно платить не\u00a0нужно',
            },
          })),
          footer: 'Отменить можно в\u00a0любой момент',
        },
        partnersListBlock: {
          title: 'Скидки у\u00a0партнёров',
          partners: externalPartners.map(({name, text, emoji, colour}) => ({
            title: name,
            text,
            iconUrl: service + picturePath(onColour(emoji, colour), 'whole', 120),
          })),
        },
      },
    });
  });

  app.get(`${prefix}/offer/payment`, async request => {
    const account = requireBankClient(request);
    if (subscriptions.current.hasAny(account))
      throw refuse({
        status: 422,
        type: 'subscription_ready',
        humanMessage: subscriptions.current.isAwaited(account)
          ? 'Вы\u00a0уже оплатили подписку. Несколько минут\u00a0— и\u00a0она заработает'
          : 'Подписка у\u00a0вас уже есть',
      });
    const {origin} = request.headers;
    const home =
      origin && isAppAddress(`${origin}/olva_prime_sale`, /^\/olva_prime_sale$/) ? `${origin}/` : 'lumeco://';
    const {id} = payments.current.startPayment(account, `${home}olva_prime_sale`);
    return billingAnswer({paymentPageUrl: withQuery(serviceOf(request) + PAYMENT_PAGE, [['payment', id]])});
  });

  app.post(`${prefix}/attach`, async request => {
    const account = context.customer(request);
    const payment = payments.current.find(read(attachBody, request.body).payment ?? '');
    const isPaid = payment?.accountId === account.id && payment.outcome && payment.outcome !== 'refused';
    // The subscription has started with its payment, so opening an old link again doesn't start another one.
    if (!isPaid || !subscriptions.current.hasAny(account)) throw notFound('Такой оплаты не\u00a0было');
    subscriptions.current.startSoon(account);
    return {isPrimeApplied: subscriptions.current.of(account) !== undefined} satisfies AppliedAttach;
  });

  app.get(`${prefix}/modal`, async request => {
    const account = context.customer(request);
    const subscription = subscriptions.current.of(account);
    const service = serviceOf(request);
    return modalAnswer({
      title: 'Выгода в\u00a0каждом заказе',
      subtitle: 'Одна подписка на\u00a0всё',
      blocks: showBenefits(service).map(({title, text: subtitle, badgeTitle: _, ...picture}) => ({
        ...picture,
        title,
        subtitle,
        link: `${service}/site/prime`,
      })),
      ...(subscription && {
        terms: termsOf(
          subscription,
          bonuses.current.earnedThroughSubscription(
            placed.current.ofAccount(account.id),
            subscription.startAt,
          ),
        ),
      }),
    });
  });

  /** Whether the payment page still works. It doesn't if the customer has paid on another phone. */
  const isOpen = (payment: SubscriptionPayment | undefined): payment is SubscriptionPayment =>
    payment !== undefined &&
    payment.outcome === undefined &&
    !subscriptions.current.hasAny({id: payment.accountId});
  const expiredPage = () =>
    salePage('Эта страница уже не работает', '<p>Вернитесь в Торвен: там видно, что с вашей подпиской</p>');
  const button = (outcome: string, title: string, isOther = true) =>
    `<button name="outcome" value="${outcome}"${isOther ? ' class="other"' : ''}>${title}</button>`;

  app.register(async forms => {
    parseForms(forms);
    forms.get(PAYMENT_PAGE, async (request, reply) => {
      const payment = payments.current.find(read(visitSchema, request.query).payment);
      const form = isOpen(payment)
        ? salePage(
            'Подписка Vuzez',
            `<p>${PRICE_TEXT}</p><form method="post">${hiddenFields({payment: payment.id})}
              ${button('paid', 'Оформить', false)}${button('late', 'Оплата дойдёт позже')}${button('refused', 'Банк откажет')}</form>`,
          )
        : expiredPage();
      return reply.type(HTML).send(form);
    });
    forms.post(PAYMENT_PAGE, async (request, reply) => {
      const {payment: id, outcome} = read(formSchema, request.body);
      const payment = payments.current.find(id);
      if (isOpen(payment)) {
        payment.outcome = outcome;
        if (outcome !== 'refused')
          subscriptions.current.startSubscription({id: payment.accountId}, outcome === 'late');
      }
      // After a double press, the second response redirects to the result of the first.
      if (!payment?.outcome) return reply.type(HTML).send(expiredPage());
      const state = payment.outcome === 'refused' ? 'failed' : 'applied';
      return reply.redirect(
        withQuery(payment.returnUrl, [
          ['olvaPrimeSubscriptionState', state],
          ['payment', id],
        ]),
        303,
      );
    });
  });
};
