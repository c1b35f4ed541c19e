import type {Department} from '../model';
import {extras, heat, upTo} from './choices';

const herbs = upTo(3, 'Зелень и лайм', ['Кинза', 19, '🌿'], ['Лайм', 19, '🍋'], ['Ростки сои', 29, '🌱']);

export const pho: Department = {
  id: 59,
  name: 'Меню',
  picture: '🍜',
  makers: [],
  categories: [
    {
      name: 'Фо',
      facts: [6, 3, 10],
      kinds: [
        {
          name: 'Суп с рисом и тофу',
          picture: '🍲🌱',
          makers: 0,
          sizes: ['450 г'],
          price: 339,
          made: 'Бульон овощной, рис, тофу, грибы',
          about: 'Тихий суп для громкого дня.',
        },
        {
          name: 'Фо ханойский',
          makers: 0,
          sorts: [
            ['с говядиной', '🥩', 'говядина'],
            ['с курицей', '🍗', 'курица'],
          ],
          sizes: ['550 г'],
          price: 429,
          options: [heat, herbs],
          made: 'Бульон, лапша рисовая, *, лук, бадьян',
          about: 'Бульон приедет отдельно, чтобы лапша не раскисла.',
        },
        {
          name: 'Бун бо хюэ',
          picture: '🍜🌶',
          makers: 0,
          sizes: ['520 г'],
          price: 449,
          options: [herbs, extras],
          made: 'Бульон, лапша рисовая, говядина, лемонграсс, чили',
          about: 'Старший и сердитый брат фо.',
        },
      ],
    },
    {
      name: 'Закуски',
      picture: '🥟',
      facts: [7, 5, 22],
      kinds: [
        {
          name: 'Салат с папайей',
          picture: '🥗🥭',
          makers: 0,
          sizes: ['200 г'],
          price: 279,
          made: 'Папайя, арахис, лайм, чили',
          about: 'Кисло, остро и мало.',
        },
        {
          name: 'Нэмы жареные',
          makers: 0,
          sizes: ['4 шт'],
          grams: 45,
          price: 289,
          made: 'Бумага рисовая, свинина, грибы, морковь',
          about: 'Заверните в салат и не оглядывайтесь.',
        },
        {
          name: 'Роллы летние с креветками',
          picture: '🌯🦐',
          makers: 0,
          sizes: ['3 шт'],
          grams: 60,
          price: 319,
          made: 'Бумага рисовая, креветки, огурец, мята',
          about: 'Лето в прозрачной обёртке.',
        },
        {
          name: 'Бань ми с курицей',
          picture: '🥖🥕',
          makers: 0,
          sizes: ['240 г'],
          price: 299,
          options: [heat],
          made: 'Багет, курица, морковь маринованная, кинза, паштет',
          about: 'Париж и Сайгон в одной булке.',
        },
      ],
    },
    {
      name: 'Напитки',
      picture: '🥤',
      kinds: [
        {
          name: 'Чай со льдом',
          picture: '🧋',
          makers: 0,
          sorts: ['с личи', 'с лаймом'],
          sizes: ['400 мл'],
          price: 149,
          made: 'Чай, сироп, лёд',
          about: 'Потеть уже не обязательно.',
        },
        {
          name: 'Кофе со сгущёнкой',
          picture: '☕🥛',
          makers: 0,
          sizes: ['200 мл'],
          price: 199,
          made: 'Кофе, молоко сгущённое',
          about: 'Медленный кофе для быстрых людей.',
        },
      ],
    },
  ],
};
