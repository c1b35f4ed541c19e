import type {
  CrownsInfoHttpSchema,
  CrownsStatusHttpSchema,
  CrownType,
} from '../../packages/benefits/smodule-crowns/src/server';
import {pluralNoun} from '../../packages/core/core-utils/src/texts';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {timestampOf, townTime} from '../time';
import {CROWN_CODES, type CrownMonth, createCrowns, ORDERS_GOAL, SPENDING_GOAL} from '../world/crowns';
import {createPromoCodes} from '../world/promo-codes';

const statusAnswer = answerFor<typeof CrownsStatusHttpSchema>();
const infoAnswer = answerFor<typeof CrownsInfoHttpSchema>();

const MONTHS = [
  'Январь',
  'Февраль',
  'Март',
  'Апрель',
  'Май',
  'Июнь',
  'Июль',
  'Август',
  'Сентябрь',
  'Октябрь',
  'Ноябрь',
  'Декабрь',
] as const;

const NAMES: Readonly<Record<CrownType, string>> = {
  NONE: 'Без короны',
  DEFAULT: 'Бронзовая корона',
  SILVER: 'Серебряная корона',
  GOLD: 'Золотая корона',
};

const DAY_MS = 24 * 60 * 60_000;
const INK = '#24282B';

const roubles = (kopecks: number) => `${Math.floor(kopecks / 100).toLocaleString('ru')}\u00a0₽`;

const nameOf = ({month}: CrownMonth) => MONTHS[Number(month.slice(5)) - 1]!;

const progressOf = ({orders, spent}: CrownMonth) =>
  [
    {done: orders, goal: ORDERS_GOAL, text: `${orders} из\u00a0${ORDERS_GOAL}`, description: 'Заказы'},
    {
      done: spent,
      goal: SPENDING_GOAL,
      text: `${roubles(spent)} из\u00a0${roubles(SPENDING_GOAL)}`,
      description: 'Покупки',
    },
  ].map(({done, goal, text, description}, index) => ({
    id: index + 1,
    text: done >= goal ? 'Готово' : text,
    description,
    color: INK,
    percentage: Math.min(100, Math.floor((done / goal) * 100)),
  }));

/** What the customer has to do next, in one sentence. */
const nextStep = ({orders, spent, crown}: CrownMonth): string => {
  if (crown === 'GOLD') return 'Выше только звёзды. Награды\u00a0— в\u00a0следующем месяце';
  if (crown === 'NONE') return 'Первый заказ месяца принесёт корону';
  return orders < ORDERS_GOAL
    ? 'Ещё заказ, и\u00a0корона станет дороже'
    : `Ещё ${roubles(Math.ceil((SPENDING_GOAL - spent) / 100) * 100)}, и\u00a0корона станет золотой`;
};

const daysLeft = (count: number) =>
  `${count}\u00a0${pluralNoun({amount: count, one: 'день', few: 'дня', many: 'дней'})}`;

/** Routes for the monthly levels of customers. */
export const routes: Routes = (app, context) => {
  const crowns = context.store(createCrowns);
  const promoCodes = context.store(createPromoCodes);

  const rewardsOf = ({crown}: CrownMonth) =>
    CROWN_CODES[crown].map(code => {
      const {gives, minOrder} = promoCodes.current.find(code)!;
      const sum = 'sum' in gives ? roubles(gives.sum) : `${gives.percent}%`;
      return {text: `Промокод ${code}: −${sum} на\u00a0заказ от\u00a0${roubles(minOrder)}`};
    });

  const daysToNextMonth = (month: string) => {
    const now = context.now();
    const next = new Date(Date.parse(`${month}-28T00:00:00Z`) + 4 * DAY_MS).toISOString().slice(0, 7);
    return Math.ceil(
      (timestampOf(`${next}-01`, '00:00') - timestampOf(townTime(now).date, '00:00')) / DAY_MS,
    );
  };

  app.get('/crowns/status', async request => {
    const present = crowns.current.monthsOf(context.customer(request).id).at(-1)!;
    return statusAnswer({data: {crownType: present.crown}});
  });

  app.get('/crowns', async request => {
    const months = crowns.current.monthsOf(context.customer(request).id);
    const present = months.at(-1)!;
    const first = months.findIndex(({orders}) => orders > 0);
    return infoAnswer({
      data: {
        bannerData: {
          bannerTitle: present.crown === 'NONE' ? 'Корона ждёт вас' : NAMES[present.crown],
          bannerSubtitle: nextStep(present),
          crownType: present.crown,
          progress: progressOf(present),
        },
        history: (first < 0 ? [] : months.slice(first)).map(month => {
          const isFinished = month !== present;
          return {
            modalTitle: nameOf(month),
            benefitTitle: isFinished ? 'Награды' : 'Что вы получите',
            crownType: month.crown,
            benefits: rewardsOf(month),
            progress: progressOf(month),
            finishedInfo: {
              finished: isFinished,
              title: NAMES[month.crown],
              subtitle: isFinished
                ? month.crown === 'NONE'
                  ? 'В\u00a0этом месяце заказов не\u00a0было'
                  : 'Так закончился месяц'
                : `${nextStep(month)}. До\u00a0конца месяца ${daysLeft(daysToNextMonth(month.month))}`,
            },
          };
        }),
      },
    });
  });
};
