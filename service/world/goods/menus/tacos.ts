import type {Department} from '../model';
import {anyOf, heat} from './choices';

export const tacos: Department = {
  id: 50,
  name: 'Меню',
  picture: '🌮',
  makers: [],
  categories: [
    {
      name: 'Тако',
      facts: [11, 10, 22],
      kinds: [
        {
          name: 'Тако',
          makers: 0,
          sorts: ['с говядиной', 'с курицей', 'с креветками', 'с фасолью'],
          sizes: ['2 шт'],
          grams: 110,
          price: 349,
          options: [
            heat,
            anyOf('Добавить', ['Гуакамоле', 79, '🥑'], ['Сыр', 49, '🧀'], ['Халапеньо', 29, '🌶']),
          ],
          made: 'Лепёшка кукурузная, начинка, сальса, лайм',
          about: 'Наклоните голову, а не тако.',
        },
      ],
    },
    {
      name: 'Буррито и кесадильи',
      picture: '🌯',
      facts: [10, 10, 25],
      kinds: [
        {
          name: 'Буррито',
          makers: 0,
          sorts: ['с курицей', 'с говядиной', 'с овощами'],
          sizes: ['380 г'],
          price: 389,
          options: [heat],
          made: 'Лепёшка пшеничная, рис, фасоль, начинка, сальса',
          about: 'Завёрнуто плотно: доедет целым.',
        },
        {
          name: 'Кесадилья',
          picture: '🫓',
          makers: 0,
          sorts: ['с сыром', 'с курицей и сыром'],
          sizes: ['250 г'],
          price: 329,
          made: 'Лепёшка пшеничная, сыр, начинка',
          about: 'Сыр тянется до подбородка.',
        },
      ],
    },
    {
      name: 'Закуски',
      picture: '🥑',
      facts: [5, 18, 30],
      kinds: [
        {
          name: 'Начос',
          picture: '🌽',
          makers: 0,
          sorts: ['с гуакамоле', 'с сырным соусом'],
          sizes: ['200 г'],
          price: 289,
          made: 'Чипсы кукурузные, соус',
          about: 'Соус отдельно, хруст сохранён.',
        },
        {
          name: 'Суп чили кон карне',
          picture: '🍲',
          makers: 0,
          sizes: ['350 г'],
          price: 339,
          options: [heat],
          made: 'Говядина, фасоль, томаты, кукуруза, перец',
          about: 'Густой, согревает до ушей.',
        },
      ],
    },
  ],
};
