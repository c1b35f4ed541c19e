import type {TicketsResponseDTOSchema} from '../../packages/benefits/fmodule-lottery-tickets/src/server';
import type {RaffleInfoSchema} from '../../packages/benefits/smodule-raffle-entry-point/src/server';
import {pluralNoun} from '../../packages/core/core-utils/src/texts';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound} from '../errors';
import {townTime} from '../time';
import {campaigns, photoBadgeIdOf} from '../world/badges';
import {bonusGround} from '../world/loyalties';
import {picturePath, withoutBackground} from '../world/pictures';
import {createRaffle, TICKETS_FOR_FULL_BAR} from '../world/raffle';

const infoAnswer = answerFor<typeof RaffleInfoSchema>();
const ticketsAnswer = answerFor<typeof TicketsResponseDTOSchema>();

const DAY_MS = 24 * 60 * 60_000;
const INK = '#24282B';
const WHITE = '#FFFFFF';
/** Backgrounds of the banner: plain in the profile, and bright among the other banners of the main screen. */
const GROUNDS = {profile: '#F2F5F7', mainMain: '#FCE8B8'};

/** Routes for the monthly prize draw. Guests see it too. */
export const routes: Routes = (app, context) => {
  const raffle = context.store(createRaffle);

  /** The last day, as in "31 декабря". */
  const lastDayOfMonth = () => {
    const month = townTime(context.now()).date.slice(0, 7);
    const next = new Date(Date.parse(`${month}-28T12:00:00Z`) + 4 * DAY_MS);
    const last = new Date(next.getTime() - next.getUTCDate() * DAY_MS);
    return last.toLocaleDateString('ru', {day: 'numeric', month: 'long', timeZone: 'UTC'});
  };

  app.get('/raffle', async request => {
    const service = `${request.protocol}://${request.host}`;
    const account = context.guestOrCustomer(request);
    const count = account ? raffle.current.totalTicketsOf(account.id) : 0;
    const tickets = `${count}\u00a0${pluralNoun({amount: count, one: 'билет', few: 'билета', many: 'билетов'})}`;
    const deeplink = `lumeco://landing?url=${encodeURIComponent(`${service}/site/raffle`)}&noAuth=1`;
    const picture = (emojis: string) => service + picturePath(withoutBackground(emojis), 'bare', 240);
    const banner = {
      title: 'Розыгрыш месяца',
      subTitle: 'Каждый заказ\u00a0— билет',
      progress: {
        value: Math.min(100, (count / TICKETS_FOR_FULL_BAR) * 100),
        barColor: INK,
        description: count > 0 ? tickets : 'Пока нет билетов',
        currencyIcon: service + picturePath(withoutBackground('🎟'), 'bare', 120),
      },
      imageLink: picture('🎁'),
      deeplink,
      baseTextColor: INK,
      label: {
        backgroundColor: INK,
        textColor: WHITE,
        text: `До\u00a0${lastDayOfMonth().replace(' ', '\u00a0')}`,
      },
    };
    return infoAnswer({
      productCard: {
        title: 'За\u00a0этот хит\u00a0— билет в\u00a0розыгрыше месяца',
        backgroundColors: ['#EAE4FA'],
        imageLink: picture('🎟'),
        deeplink,
        badgesIds: [photoBadgeIdOf(campaigns.hit)],
      },
      ...(account && {
        profile: {
          ...banner,
          backgroundColors: [GROUNDS.profile],
          backgroundImage: service + bonusGround(GROUNDS.profile),
        },
      }),
      mainMain: {...banner, backgroundColors: [GROUNDS.mainMain]},
    });
  });

  app.get<{Params: {uuid: string}}>('/line_items/:uuid/digital_codes', async request => {
    const tickets = raffle.current.findTickets(context.customer(request).id, request.params.uuid);
    if (!tickets) throw notFound('Таких билетов нет');
    return ticketsAnswer({
      digitalCodes: tickets.map(({uuid, number}) => ({
        uuid,
        value: number,
        description: `Билет № ${number.replace(/(\d{3})$/, '\u00a0$1')}\nРозыгрыш в\u00a0последний день месяца`,
      })),
    });
  });
};
