import type {Category, Department, Kind} from '../model';
import {heat, oneOf, sauces, toCoffee} from './choices';

const dish = (
  name: string,
  {size, ...fields}: Pick<Kind, 'picture' | 'price' | 'about' | 'made'> & {readonly size: string},
): Kind => ({...fields, name, makers: 0, sizes: [size]});

const section = (name: string, facts: Category['facts'], ...kinds: Kind[]): Category => ({
  name,
  ...(facts && {facts}),
  kinds,
});

/** A food hall with several kitchens. */
export const foodHall: Department = {
  id: 62,
  name: 'Меню',
  picture: '🍽',
  makers: [],
  mainCategories: [
    {name: 'Завтраки весь день', picture: '🍳🥓', sections: ['Яичница и омлеты', 'Сырники и каши']},
    {name: 'Гриль и бургеры', picture: '🍔🌽', sections: ['Бургеры большие', 'С гриля']},
    {name: 'Пицца на двоих', picture: '🍕🍄', sections: ['Римская пицца']},
    {name: 'Азия', picture: '🍱🥟', sections: ['Воки', 'Рисовые обеды']},
    {name: 'Салаты', picture: '🥗🫒', sections: ['Салаты']},
    {name: 'Сладкое и кофе', picture: '🍩☕', sections: ['Пончики', 'Кофе и чай']},
  ],
  categories: [
    section(
      'Яичница и омлеты',
      [11, 14, 3],
      dish('Глазунья с беконом', {
        picture: '🍳🥓',
        size: '230 г',
        price: 289,
        about: 'Две глазуньи смотрят на вас.',
        made: 'Яйца, бекон, тост',
      }),
      dish('Шакшука', {
        picture: '🍳🍅',
        size: '300 г',
        price: 329,
        about: 'Горячая, с хлебом для соуса.',
        made: 'Яйца, томаты, перец, хлеб',
      }),
    ),
    section(
      'Сырники и каши',
      [12, 10, 24],
      dish('Сырники со сметаной', {
        picture: '🥞🍓',
        size: '210 г',
        price: 299,
        about: 'Румяные с двух сторон.',
        made: 'Творог, мука, яйцо, сметана',
      }),
      dish('Каша рисовая с манго', {
        picture: '🥣🥭',
        size: '280 г',
        price: 259,
        about: 'Сладкая и тёплая.',
        made: 'Рис, молоко кокосовое, манго',
      }),
    ),
    section(
      'Бургеры большие',
      [13, 15, 20],
      {
        ...dish('Бургер «Крыша дома»', {
          picture: '🍔',
          size: '360 г',
          price: 489,
          about: 'Высокий. Ешьте снизу.',
          made: 'Булка, говядина, сыр, лук',
        }),
        options: [oneOf('Прожарка', ['Средняя'], ['Полная']), sauces],
      },
      {
        ...dish('Бургер с грибами', {
          picture: '🍔🍄',
          size: '330 г',
          price: 449,
          about: 'Лесной и сочный.',
          made: 'Булка, говядина, шампиньоны',
        }),
        options: [sauces],
      },
    ),
    section(
      'С гриля',
      [19, 14, 2],
      dish('Рёбра в медовой глазури', {
        picture: '🍖🍯',
        size: '450 г',
        price: 789,
        about: 'Салфеток положим много.',
        made: 'Свинина, мёд, горчица',
      }),
      dish('Кукуруза с гриля', {
        picture: '🌽',
        size: '200 г',
        price: 169,
        about: 'С дымком.',
        made: 'Кукуруза, масло, паприка',
      }),
    ),
    section(
      'Римская пицца',
      [10, 11, 29],
      dish('Пицца римская с ветчиной', {
        picture: '🍕🍄',
        size: '480 г',
        price: 599,
        about: 'Хрустит, как осень.',
        made: 'Тесто, ветчина, грибы, сыр',
      }),
      dish('Пицца римская с грушей', {
        picture: '🍕🍐',
        size: '460 г',
        price: 629,
        about: 'Груша и сыр дружат давно.',
        made: 'Тесто, груша, горгонзола',
      }),
    ),
    section(
      'Воки',
      [8, 7, 20],
      {
        ...dish('Вок с курицей и кешью', {
          picture: '🥡🌰',
          size: '370 г',
          price: 419,
          about: 'Быстрый огонь.',
          made: 'Лапша, курица, кешью, перец',
        }),
        options: [heat],
      },
      {
        ...dish('Вок с говядиной', {
          picture: '🥡🥦',
          size: '370 г',
          price: 459,
          about: 'С брокколи, которая хрустит.',
          made: 'Лапша, говядина, брокколи',
        }),
        options: [heat],
      },
    ),
    section(
      'Рисовые обеды',
      [9, 6, 26],
      dish('Курица терияки с рисом', {
        picture: '🍱🍗',
        size: '380 г',
        price: 399,
        about: 'Обед, который не подводит.',
        made: 'Рис, курица, терияки',
      }),
    ),
    section(
      'Салаты',
      [6, 9, 5],
      dish('Цезарь с курицей', {
        picture: '🥗🍗',
        size: '250 г',
        price: 379,
        about: 'Сухарики отдельно.',
        made: 'Салат, курица, пармезан, соус',
      }),
      dish('Салат греческий', {
        picture: '🥗🫒',
        size: '260 г',
        price: 329,
        about: 'Сыра не жалеем.',
        made: 'Огурцы, томаты, фета, маслины',
      }),
    ),
    section(
      'Пончики',
      [6, 20, 45],
      dish('Пончик с глазурью', {
        picture: '🍩',
        size: '80 г',
        price: 119,
        about: 'Дырка бесплатно.',
        made: 'Мука, молоко, глазурь',
      }),
      dish('Пончик с фисташкой', {
        picture: '🍩🌰',
        size: '90 г',
        price: 159,
        about: 'Зелёный и гордый.',
        made: 'Мука, молоко, паста фисташковая',
      }),
    ),
    section(
      'Кофе и чай',
      [2, 2, 5],
      {
        ...dish('Флэт уайт', {
          picture: '☕',
          size: '200 мл',
          price: 219,
          about: 'Двойной эспрессо.',
          made: 'Эспрессо, молоко',
        }),
        options: [toCoffee],
      },
      dish('Чай облепиховый', {
        picture: '🫖🍊',
        size: '400 мл',
        price: 239,
        about: 'Согревает издалека.',
        made: 'Облепиха, апельсин, мёд, чай',
      }),
    ),
  ],
};
