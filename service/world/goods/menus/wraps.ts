import type {Department} from '../model';
import {anyOf, heat, oneOf, sauces} from './choices';

export const wraps: Department = {
  id: 51,
  name: 'Меню',
  picture: '🌯',
  makers: [],
  categories: [
    {
      name: 'Шаурма',
      facts: [11, 10, 18],
      kinds: [
        {
          name: 'Шаурма',
          makers: 0,
          sorts: ['с курицей', 'с говядиной', 'с бараниной'],
          sizes: ['350 г', '500 г'],
          price: 289,
          options: [
            oneOf('Лепёшка', ['Лаваш'], ['Лаваш с сыром', 40], ['Пита']),
            oneOf('Соус', ['Чесночный'], ['Острый'], ['Пополам']),
            anyOf('Добавить', ['Картофель фри', 40, '🍟'], ['Халапеньо', 30, '🌶'], ['Сыр', 40, '🧀']),
          ],
          made: 'Лаваш, мясо, огурец, томат, капуста, соус',
          about: 'Завёрнута и поджарена на гриле.',
        },
      ],
    },
    {
      name: 'Фалафель и пита',
      picture: '🧆',
      facts: [8, 12, 24],
      kinds: [
        {
          name: 'Фалафель',
          makers: 0,
          sizes: ['6 шт'],
          grams: 30,
          price: 249,
          options: [sauces],
          made: 'Нут, кориандр, чеснок, зелень',
          about: 'Хрустящий снаружи, зелёный внутри.',
        },
        {
          name: 'Пита',
          picture: '🥙',
          makers: 0,
          sorts: ['с фалафелем', 'с курицей'],
          sizes: ['300 г'],
          price: 279,
          options: [heat],
          made: 'Пита, начинка, хумус, овощи',
          about: 'С хумусом на самом дне.',
        },
        {
          name: 'Хумус с лепёшкой',
          makers: 0,
          sizes: ['280 г'],
          price: 269,
          made: 'Нут, тахини, лимон, масло, пита',
          about: 'Гладкий, с лужицей масла.',
        },
      ],
    },
    {
      name: 'Напитки',
      picture: '🥛',
      kinds: [
        {
          name: 'Айран',
          makers: 0,
          sizes: ['300 мл'],
          price: 89,
          made: 'Молоко, вода, закваска, соль',
          about: 'Лучший друг шаурмы.',
        },
      ],
    },
  ],
};
