import {uuidOf} from '../ids';
import {daily, type Hours, weekly} from './opening-hours';
import {seededBetween, seededPick, seededRandom} from './seeded-random';
import {type House, houses} from './town';

/** Salons, workshops and similar businesses on the map. They don't sell through the app. */
export interface Place {
  id: string;
  name: string;
  house: House;
  /** As in "вход со двора". */
  comment: string | null;
  rubrics: readonly Rubric[];
  rating: number;
  reviewsCount: number;
  hours: Hours;
  phone: string;
}

export interface Rubric {
  id: string;
  name: string;
  /** The search term that finds the rubric. */
  group: string;
}

interface Trade {
  rubric: string;
  group: string;
  names: readonly string[];
  comments?: readonly string[];
}

const trades: readonly Trade[] = [
  {
    rubric: 'Парикмахерские',
    group: 'Красота',
    names: ['Локон', 'Чёлка', 'Ножницы', 'Расчёска', 'Причёсано', 'Кудряшка', 'Вихор'],
  },
  {rubric: 'Барбершопы', group: 'Красота', names: ['Усы и борода', 'Бакенбард', 'Борода', 'Дядя Стриж']},
  {
    rubric: 'Ногтевые студии',
    group: 'Красота',
    names: ['Десять пальцев', 'Лунка', 'Пилочка', 'Лак и точка', 'Ноготки'],
  },
  {rubric: 'Косметология', group: 'Красота', names: ['Румянец', 'Персик', 'Ясное лицо', 'Роса']},
  {rubric: 'Брови и ресницы', group: 'Красота', names: ['Бровь дугой', 'Взмах', 'Домиком']},
  {rubric: 'Массаж', group: 'Красота', names: ['Лопатки', 'Мягкие руки', 'Спина спасибо']},
  {rubric: 'Ремонт обуви', group: 'Быт', names: ['Каблучок', 'Подмётка', 'Набойка']},
  {rubric: 'Химчистки', group: 'Быт', names: ['Белым-бело', 'Без пятен', 'Пар и глянец']},
  {rubric: 'Ателье', group: 'Быт', names: ['Напёрсток', 'Ровный шов', 'Иголка']},
  {rubric: 'Груминг', group: 'Питомцы', names: ['Чистый хвост', 'Пудель и Ко', 'Лапа в пене']},
  {rubric: 'Фитнес', group: 'Спорт', names: ['Присед', 'Турник', 'Планка', 'Разминка']},
];

export const rubrics: readonly Rubric[] = trades.map(({rubric, group}, index) => ({
  id: String(3001 + index),
  name: rubric,
  group,
}));

const comments = ['вход со двора', '1 этаж', '2 этаж', 'цокольный этаж', 'вход с торца'];
const schedules: readonly Hours[] = [
  daily('09:00', '21:00'),
  daily('10:00', '22:00'),
  weekly(['09:00', '20:00'], ['10:00', '18:00'], null),
];

const HOUSES_PER_BUSINESS = 19;

let cachedPlaces: readonly Place[] | undefined;

/** Creates businesses on the ground floors of houses, more of them in busy streets. */
export const places = (): readonly Place[] => {
  cachedPlaces ??= houses()
    .filter(({id, number, district}) => {
      const share = district.id === 'old' ? 2 : district.served === 'well' ? 1 : 0;
      return !number.includes('к') && seededRandom(`${id} place`) < share / HOUSES_PER_BUSINESS;
    })
    .map((house): Place => {
      const trade = Math.floor(seededRandom(`${house.id} trade`) ** 1.4 * trades.length);
      return {
        id: uuidOf(`place ${house.id}`),
        name: seededPick(`${house.id} name`, trades[trade]!.names),
        house,
        comment: seededRandom(`${house.id} comment`) < 0.5 ? seededPick(`${house.id} which`, comments) : null,
        rubrics: [rubrics[trade]!],
        rating: Math.round(seededBetween(`${house.id} rating`, 3.6, 5) * 10) / 10,
        reviewsCount: Math.round(seededBetween(`${house.id} reviews`, 2, 18) ** 2),
        hours: seededPick(`${house.id} hours`, schedules),
        // No real area code starts like this, so these numbers belong to nobody.
        phone: `+7000${String(Math.floor(seededBetween(`${house.id} phone`, 1_000_000, 9_999_999)))}`,
      };
    });
  return cachedPlaces;
};
