import type {FullShippingPartner} from '../../packages/orders/fmodule-order-tips/src/server';
import {uuidOf} from '../ids';
import {townTime} from '../time';
import {onColour, picturePath, withoutBackground} from './pictures';
import {type PlacedShipment, stageOf} from './placed-order';
import type {ResponseContext} from './products';
import {seededPick} from './seeded-random';

interface Person {
  name: string;
  face: string;
  /** What the person saves the tips for. */
  goal: string;
  description: string;
  /** As in "03-05". */
  birthday: string;
  /** When the person started to work here, as in "2024-03". */
  since: string;
  orders: number;
  feats: readonly (keyof typeof feats)[];
  /** `false` if the person hasn't provided a card number yet. */
  takesTips: boolean;
}

const feats = {
  quick: ['⚡', 'Быстрее ветра', 'Привозит раньше обещанного'],
  gentle: ['🥚', 'Ни\u00a0одного яйца', 'Ни\u00a0разу не\u00a0разбил и\u00a0не\u00a0помял'],
  polite: ['😊', 'С\u00a0улыбкой', 'Покупатели хвалят за\u00a0вежливость'],
  picky: ['🍓', 'Только лучшее', 'Выбирает овощи и\u00a0фрукты как для себя'],
  night: ['🌙', 'Ночная смена', 'Выручает, когда все спят'],
} as const;

const makePerson = (
  name: string,
  face: string,
  goal: string,
  [birthday, since, orders]: readonly [string, string, number],
  known: Partial<Pick<Person, 'feats' | 'takesTips' | 'description'>> = {},
): Person => ({
  ...{name, face, goal, birthday, since, orders},
  description: known.description ?? '',
  feats: known.feats ?? [],
  takesTips: known.takesTips ?? true,
});

const couriers = [
  makePerson('Руслан', '🧔', 'Коплю на\u00a0велосипед', ['11-02', '2024-01', 3412], {
    feats: ['quick', 'polite'],
    description: 'Знаю в\u00a0городе каждый двор',
  }),
  makePerson('Тимур', '👨', 'На\u00a0подарок дочке', ['06-17', '2025-04', 1204], {feats: ['gentle']}),
  makePerson('Никита', '🧑', 'На\u00a0учёбу', ['09-30', '2025-11', 261]),
  makePerson('Артём', '👱', 'Хочу увидеть Байкал', ['02-21', '2023-08', 5021], {
    feats: ['night', 'quick', 'gentle'],
  }),
] as const;

const shoppers = [
  makePerson('Алина', '👩', 'На\u00a0курсы рисования', ['04-08', '2024-09', 2873], {
    feats: ['picky', 'polite'],
    description: 'Самые спелые помидоры найду на\u00a0ощупь',
  }),
  makePerson('Света', '👧', 'Коплю на\u00a0гитару', ['12-25', '2025-06', 942], {feats: ['picky']}),
  makePerson('Павел', '👦', 'На\u00a0новые кроссовки', ['07-13', '2025-12', 118]),
  makePerson('Ольга', '👵', 'Внукам на\u00a0мороженое', ['03-19', '2022-05', 7310], {
    feats: ['picky', 'gentle'],
    takesTips: false,
  }),
] as const;

const grounds = {driver: '#E9F2F9', shopper: '#F1EEF9'} as const;

const plural = (count: number, [one, few, many]: readonly [string, string, string]): string => {
  const [last, lastTwo] = [count % 10, count % 100];
  if (last === 1 && lastTwo !== 11) return one;
  return last >= 2 && last <= 4 && (lastTwo < 12 || lastTwo > 14) ? few : many;
};

/** Returns years as in "2 года", or months for less than a year. */
const workPeriodOf = (since: string, now: number): string => {
  const monthsUntil = (date: string) => Number(date.slice(0, 4)) * 12 + Number(date.slice(5, 7));
  const months = Math.max(monthsUntil(townTime(now).date) - monthsUntil(since), 1);
  const years = Math.floor(months / 12);
  return years > 0
    ? `${years} ${plural(years, ['год', 'года', 'лет'])}`
    : `${months} ${plural(months, ['месяц', 'месяца', 'месяцев'])}`;
};

/** In roubles. */
export const TIPS = {minAmount: 10, maxAmount: 5000, feePercent: 5, minFee: 3} as const;

const tips: NonNullable<FullShippingPartner['tips']> = {
  minAmount: TIPS.minAmount,
  maxAmount: TIPS.maxAmount,
  feeRate: TIPS.feePercent / 100,
  minFee: TIPS.minFee,
  defaultAmount: 100,
  hint: 'От\u00a010 до\u00a05000\u00a0₽',
  amountOptionsMode: 'ABSOLUTE',
  amountOptions: [{amount: 50}, {amount: 100, default: true}, {amount: 150}],
};

/**
 * Returns the people who work or worked on a shipment. The courier comes before the shopper, because the
 * customer has just met them.
 */
export const executorsOf = (
  shipment: PlacedShipment,
  {service, now}: ResponseContext,
): readonly FullShippingPartner[] => {
  const stage = stageOf(shipment, now);
  if (stage === 'ready' || stage === 'canceled') return [];
  const describe = (role: FullShippingPartner['role'], known: Person): FullShippingPartner => ({
    uuid: uuidOf(`${role} of ${shipment.number}`),
    role,
    name: known.name,
    goal: known.goal,
    description: known.description,
    avatarUrl: service + picturePath(onColour(known.face, grounds[role]), 'emblem', 360),
    tipsEnabled: known.takesTips,
    tipsTransferEnabled: known.takesTips && stage === 'shipped',
    workPeriod: workPeriodOf(known.since, now),
    birthday: townTime(now).date.endsWith(known.birthday),
    performedOrdersCount: known.orders,
    ...(known.takesTips && {tips}),
    achievements: known.feats.map(feat => {
      const [picture, title, description] = feats[feat];
      const at = (size: 120 | 360) => service + picturePath(withoutBackground(picture), 'bare', size);
      return {imageUrl: at(360), imageMiniUrl: at(120), title, description};
    }),
  });
  const shopper = describe('shopper', seededPick(`shopper ${shipment.number}`, shoppers));
  if (shipment.kind === 'PICKUP' || stage === 'collecting' || stage === 'ready_to_ship') return [shopper];
  return [describe('driver', seededPick(`driver ${shipment.number}`, couriers)), shopper];
};
