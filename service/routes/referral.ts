import type {
  ReferralBannerHttpSchema,
  ReferralScreenHttpSchema,
} from '../../packages/benefits/smodule-referral-program/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound} from '../errors';
import {APP_SCHEME, makePage} from '../web-page';
import {createEarnedCodes} from '../world/earned-codes';
import {createPromoCodes} from '../world/promo-codes';

const bannerAnswer = answerFor<typeof ReferralBannerHttpSchema>();
const screenAnswer = answerFor<typeof ReferralScreenHttpSchema>();

/** Routes for inviting friends, with the rewards for both sides. */
export const routes: Routes = (app, context) => {
  const earned = context.store(createEarnedCodes);
  const promoCodes = context.store(createPromoCodes);

  app.get('/referral_program/banner', async (request, reply) => {
    const isOffered = !earned.current.isLimitReached(context.customer(request).id);
    const banner = bannerAnswer(
      isOffered ? {title: 'Пригласите друга', description: 'Промокод вам и\u00a0вашим близким'} : null,
    );
    // Stringify it here, because `fastify` would send `null` as an empty body.
    return reply.type('application/json').send(JSON.stringify(banner));
  });

  app.get('/referral_program', async request => {
    const {id} = context.customer(request);
    const hasOrdered = earned.current.hasOrdered(id);
    const {code} = promoCodes.current.invitationOf(id);
    const service = `${request.protocol}://${request.host}`;
    return screenAnswer({
      headerTitle: 'Вам 300\u00a0₽, другу\u00a0500',
      terms: [
        'Друг получит скидку 500\u00a0₽ на\u00a0первый заказ, а\u00a0вы\u00a0— промокод на\u00a0300\u00a0₽, когда заказ привезут',
        'Первый заказ друга\u00a0— от\u00a01\u00a0500\u00a0₽',
        'Промокод придёт вам сразу после доставки',
        'Пригласить можно до\u00a0пяти друзей',
      ],
      code: hasOrdered ? code : null,
      inviteUrl: hasOrdered ? `${service}/site/friends/${encodeURIComponent(code)}` : null,
      inviteLimitExceeded: earned.current.isLimitReached(id),
      giftPromocodes: earned.current.rewardsForFriends(id).map(value => {
        const {title, description, endsAt, deliveryType} = promoCodes.current.promoCodeResponseOf(
          promoCodes.current.find(value)!,
          service,
        );
        return {active: !earned.current.isUsed(id, value), value, title, description, endsAt, deliveryType};
      }),
    });
  });

  app.get<{Params: {code: string}}>('/site/friends/:code', async (request, reply) => {
    const invitation = promoCodes.current.find(request.params.code);
    if (!invitation?.isForFirstOrder) throw notFound('Такого приглашения нет');
    const link = `${APP_SCHEME}//promotion_code/${encodeURIComponent(invitation.code)}?promoModal=true`;
    return reply.type('text/html; charset=utf-8').send(
      makePage({
        name: 'Торвен',
        title: 'Вас пригласил друг',
        body: `<h1>${invitation.title}</h1>
<p>Промокод ${invitation.code}: введите его, когда будете оформлять заказ.</p>
<p><a href="${link}">Открыть в приложении</a></p>`,
        footer: 'Скидка действует на заказ от\u00a01\u00a0500\u00a0₽',
      }),
    );
  });
};
