import type {Choice} from '../model';

type Items = readonly (readonly [name: string, price?: number, picture?: string])[];

const itemsOf = (items: Items): Choice['items'] =>
  items.map(([name, price = 0, picture]) => ({name, price, ...(picture && {picture})}));

export const oneOf = (title: string, ...items: Items): Choice => ({
  title,
  min: 1,
  max: 1,
  items: itemsOf(items),
});

export const upTo = (max: number, title: string, ...items: Items): Choice => ({
  title,
  min: 0,
  max,
  items: itemsOf(items),
});

export const anyOf = (title: string, ...items: Items): Choice => ({
  title,
  min: 0,
  max: null,
  items: itemsOf(items),
});

/** The same, with the first item selected by default. */
export const mostly = (title: string, ...items: Items): Choice => ({
  ...oneOf(title, ...items),
  hasUsual: true,
});

export const heat = mostly('Острота', ['Не острый'], ['Острый']);

export const sauces = upTo(
  3,
  'Соус',
  ['Сметана', 39, '🥛'],
  ['Кетчуп', 39, '🍅'],
  ['Чесночный', 45, '🧄'],
  ['Острый', 45, '🌶'],
);

export const extras: Choice = {
  ...anyOf(
    'Добавить к блюду',
    ['Яйцо', 49, '🥚'],
    ['Креветки', 159, '🦐'],
    ['Кукуруза', 39, '🌽'],
    ['Брокколи', 69, '🥦'],
    ['Острый перец', 29, '🌶'],
    ['Курица', 99, '🍗'],
  ),
  areExtras: true,
};

export const toCoffee = oneOf('Молоко', ['Коровье'], ['Овсяное', 50], ['Кокосовое', 50], ['Без молока']);
/** The name of the dish contains the volume of the usual cup. */
export const cup = oneOf('Объём', ['Обычный'], ['Большой, плюс 150 мл', 70]);
