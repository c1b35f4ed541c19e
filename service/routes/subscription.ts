import * as z from '@lmco/core-schema';
import type {ExternalPartnersHttpSchema} from '../../packages/benefits/smodule-external-partners/src/server';
import type {OlvaPrimeSubscriptionHttpSchema} from '../../packages/benefits/smodule-olva-prime-info/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {read} from '../errors';
import {formatTownTime} from '../time';
import {hiddenFields, makePage, parseForms} from '../web-page';
import {externalPartners} from '../world/external-partners';
import {onColour, picturePath, withoutBackground} from '../world/pictures';
import {
  CONTROL_PAGE,
  controlPathOf,
  createSubscriptions,
  describeRenewal,
  lastDayOf,
} from '../world/subscriptions';

const subscriptionAnswer = answerFor<typeof OlvaPrimeSubscriptionHttpSchema>();
const partnersAnswer = answerFor<typeof ExternalPartnersHttpSchema>();

const visitSchema = z.object({key: z.optional(z.string().check(z.maxLength(100)))});

/** Routes for the group's paid subscription and the benefits of its partners. */
export const routes: Routes = (app, context) => {
  const subscriptions = context.store(createSubscriptions);

  app.get('/external_partners/services/olva_prime/subscription', async request => {
    const account = context.customer(request);
    const subscription = subscriptions.current.of(account);
    return subscriptionAnswer({
      data: {
        controlLink: `${request.protocol}://${request.host}${controlPathOf(subscription)}`,
        isAwaited: subscriptions.current.isAwaited(account),
        ...(subscription && {
          subscription: {
            kind: subscription.kind,
            startAt: formatTownTime(subscription.startAt),
            expiresAt: formatTownTime(subscription.expiresAt),
            expirationSubtitle: `До\u00a0${lastDayOf(subscription)}`,
          },
        }),
      },
    });
  });

  app.get('/external_partners/services', async request => {
    const subscription = subscriptions.current.of(context.customer(request));
    const service = `${request.protocol}://${request.host}`;
    return partnersAnswer({
      services: [
        {
          id: 1,
          name: 'Vuzez',
          kind: 'olva_prime',
          text: 'Выгода в\u00a0каждом заказе',
          link: service + controlPathOf(subscription),
          logoUrl: service + picturePath(withoutBackground('💎'), 'bare', 120),
          discountType: 'subscription',
          ...(subscription && {
            subscription: {
              id: subscription.key,
              active: true,
              beginsDate: formatTownTime(subscription.startAt),
              expiredDate: formatTownTime(subscription.expiresAt),
              packetName: subscription.kind,
            },
          }),
        },
        ...externalPartners.map(({id, name, kind, text, emoji, colour, promocode}) => ({
          id,
          name,
          kind,
          text,
          link: `${service}/site/prime`,
          logoUrl: service + picturePath(onColour(emoji, colour), 'whole', 120),
          discountType: promocode ? 'promo_discount' : 'increased_cashback',
          ...(promocode
            ? {promoDiscount: {text, promocode}}
            : {promoIncreasedCashback: {description: {title: name, text}}}),
        })),
      ],
    });
  });

  /**
   * The page that manages the subscription. A cancelled subscription stays active until its last paid day.
   */
  app.register(async forms => {
    parseForms(forms);
    forms.get(CONTROL_PAGE, async (request, reply) => {
      const {key = ''} = read(visitSchema, request.query);
      const subscription = subscriptions.current.withKey(key);
      const about = subscription ? describeRenewal(subscription) : 'Сейчас её\u00a0нет';
      const button = subscription?.isRenewed
        ? '<button class="other">Отказаться от\u00a0подписки</button>'
        : '<button>Продлевать дальше</button>';
      return reply.type('text/html; charset=utf-8').send(
        makePage({
          name: 'Vuzez',
          title: 'Ваша подписка',
          body: `<h1>Ваша подписка</h1><p>${about}</p>${subscription ? `<form method="post">${hiddenFields({key})}${button}</form>` : ''}`,
          footer: 'Это страница местного сервиса',
        }),
      );
    });
    forms.post(CONTROL_PAGE, async (request, reply) => {
      const subscription = subscriptions.current.withKey(read(visitSchema, request.body).key ?? '');
      if (subscription) subscription.isRenewed = !subscription.isRenewed;
      return reply.redirect(controlPathOf(subscription), 303);
    });
  });
};
