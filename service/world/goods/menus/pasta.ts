import type {Department} from '../model';
import {oneOf, upTo} from './choices';

const shape = oneOf('Паста', ['Спагетти'], ['Пенне'], ['Без глютена', 60]);
const cheese = upTo(2, 'Посыпать', ['Пармезан', 59, '🧀'], ['Базилик', 29, '🌿'], ['Чили', 19, '🌶']);

export const pasta: Department = {
  id: 55,
  name: 'Меню',
  picture: '🍝',
  makers: [],
  categories: [
    {
      name: 'Паста',
      facts: [8, 9, 28],
      kinds: [
        {
          name: 'Пенне с четырьмя сырами',
          picture: '🍝🧀',
          makers: 0,
          sizes: ['320 г'],
          price: 449,
          options: [cheese],
          made: 'Паста, моцарелла, пармезан, горгонзола, эмменталь',
          about: 'Пятый сыр мы съели сами.',
        },
        {
          name: 'Карбонара',
          makers: 0,
          sizes: ['320 г'],
          price: 439,
          options: [shape, cheese],
          made: 'Паста, гуанчале, желток, пекорино',
          about: 'Без сливок. Нонна проверяет каждую тарелку.',
        },
        {
          name: 'Болоньезе',
          picture: '🍝🍅',
          makers: 0,
          sizes: ['350 г'],
          price: 419,
          options: [shape, cheese],
          made: 'Паста, говядина, томаты, сельдерей, вино',
          about: 'Соус томится четыре часа.',
        },
        {
          name: 'Паста с креветками и лимоном',
          picture: '🍝🍋',
          makers: 0,
          sizes: ['330 г'],
          price: 549,
          options: [shape],
          made: 'Паста, креветки, лимон, масло оливковое, петрушка',
          about: 'Лёгкая, как завтрак у моря.',
        },
        {
          name: 'Лазанья',
          picture: '🧀🍅',
          makers: 0,
          sorts: ['с говядиной', 'со шпинатом'],
          sizes: ['360 г'],
          price: 459,
          made: 'Паста, начинка, соус бешамель, сыр',
          about: 'Семь слоёв и корочка.',
        },
      ],
    },
    {
      name: 'Закуски',
      picture: '🥗',
      facts: [7, 10, 8],
      kinds: [
        {
          name: 'Минестроне',
          picture: '🍲🥕',
          makers: 0,
          sizes: ['350 г'],
          price: 299,
          made: 'Овощи, фасоль, паста, базилик',
          about: 'Весь огород в одной тарелке.',
        },
        {
          name: 'Капрезе',
          picture: '🍅🌿',
          makers: 0,
          sizes: ['220 г'],
          price: 389,
          made: 'Моцарелла, томаты, базилик, масло оливковое',
          about: 'Три цвета на одной тарелке.',
        },
        {
          name: 'Брускетты с томатами',
          picture: '🥖🍅',
          makers: 0,
          sizes: ['3 шт'],
          grams: 60,
          price: 269,
          made: 'Хлеб, томаты, чеснок, базилик',
          about: 'Хрустят до самой двери.',
        },
      ],
    },
    {
      name: 'Десерты',
      picture: '🍮',
      facts: [5, 18, 26],
      kinds: [
        {
          name: 'Тирамису',
          picture: '🍰☕',
          makers: 0,
          sizes: ['150 г'],
          price: 319,
          made: 'Маскарпоне, савоярди, кофе, какао',
          about: 'Мокрый ровно настолько, насколько надо.',
        },
        {
          name: 'Панна-котта с ягодами',
          picture: '🍮🍓',
          makers: 0,
          sizes: ['140 г'],
          price: 249,
          made: 'Сливки, ваниль, ягоды, желатин',
          about: 'Дрожит от нетерпения.',
        },
      ],
    },
  ],
};
