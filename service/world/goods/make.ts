import {pictureOf} from '../pictures';
import {seededBetween, seededPick, seededRandom} from '../seeded-random';
import type {Category, Department, Facts, Goods, Kind, Size, Sort, Unit} from './model';

const NBSP = '\u00a0';

const units: readonly (readonly [word: RegExp, unit: Unit, grams: number])[] = [
  [/^г$/, 'g', 1],
  [/^кг$/, 'kg', 1000],
  [/^мл$/, 'ml', 1],
  [/^л$/, 'l', 1000],
  [/^м$/, 'meters', 10],
  [/^таблет/, 'tablets', 1],
  [/^капсул/, 'capsule', 1],
];

const sizeOf = (text: string): Size & {grams: number | null} => {
  const [number = '', word = ''] = text.split(' ');
  const amount = Number(number.replace(',', '.'));
  const known = units.find(([pattern]) => pattern.test(word));
  return {
    text: text.replace(' ', NBSP),
    amount,
    unit: known?.[1] ?? 'items',
    grams: known ? Math.round(amount * known[2]) : null,
  };
};

/** Rounds to a typical shop price, such as 89.90 or 149. Prices above 1000 roubles have no kopecks. */
export const shelfPrice = (kopecks: number, name: string) => {
  const roubles = Math.max(kopecks / 100, 5);
  if (roubles < 40) return Math.round(roubles) * 100 - (seededRandom(`${name} ending`) < 0.5 ? 10 : 0);
  const step = roubles < 1000 ? 10 : 50;
  const whole = Math.max(Math.round(roubles / step) * step, step) - 1;
  return whole * 100 + (roubles < 1000 && seededRandom(`${name} ending`) < 0.4 ? 90 : 0);
};

/** The variety precedes the maker, because narrow cards cut off the end of the name. */
const nameOf = (kind: Kind, sort: string, maker: string | null) => {
  const variety = sort.replace(/^, (?=\d)/, '');
  const separator = variety === '' || variety.startsWith(',') ? '' : ' ';
  return `${kind.name}${separator}${variety}${maker ? ` «${maker}»` : ''}`;
};

/**
 * Prices, ids and the assortment of stores depend on this text. It has the word order of earlier names, so that
 * they stay the same.
 */
const seedOf = (kind: Kind, sort: string, maker: string | null) => {
  const named = maker ? ` «${maker}»` : '';
  if (/^\d/.test(sort)) return `${kind.name}${named} ${sort}`;
  if (sort.startsWith(',')) return `${kind.name}${named}${sort}`;
  return `${kind.name}${sort && ` ${sort}`}${named}`;
};

const makersOf = (kind: Kind, category: Category, department: Department): readonly (string | null)[] => {
  const {makers = 2} = kind;
  if (typeof makers !== 'number') return makers;
  if (makers === 0) return [null];
  const all = category.makers ?? department.makers;
  const first = Math.floor(seededRandom(kind.name) * all.length);
  return Array.from({length: Math.min(makers, all.length)}, (_, index) => all[(first + index) % all.length]!);
};

/** Takes the fat content from names such as "Сметана 20%". */
const factsOf = (facts: Facts | undefined, sort: string): Facts | null => {
  const fat = /^(\d+(?:,\d+)?)%/.exec(sort)?.[1];
  return facts ? [facts[0], fat ? Number(fat.replace(',', '.')) : facts[1], facts[2]] : null;
};

const ingredientsOf = (made: string | undefined, ingredient: string | undefined) => {
  if (made === undefined) return null;
  const text = ingredient ? made.replace('*', ingredient) : made.replace(/\*, |, \*/, '');
  return text.charAt(0).toUpperCase() + text.slice(1);
};

const unpack = (sort: Sort) => (typeof sort === 'string' ? ([sort, '', undefined] as const) : sort);

/** Creates all products of a department from its tables. */
export const makeGoods = (department: Department): Goods[] => {
  const goods: Goods[] = [];
  // Restaurants have no other makers, and their prices are in whole roubles.
  const isMenu = department.makers.length === 0;
  department.categories.forEach((category, categoryIndex) => {
    for (const kind of category.kinds) {
      const of = {...category, ...kind};
      const picture = of.picture ?? department.picture;
      const makers = makersOf(kind, category, department);
      for (const maker of makers) {
        for (const [sort, taste, ingredient] of (kind.sorts ?? ['']).map(unpack)) {
          const seed = seedOf(kind, sort, maker);
          const worth =
            seededBetween(`${maker} price`, 0.88, 1.16) *
            seededBetween(`${kind.name} ${sort} price`, 0.94, 1.08);
          const [first] = kind.sizes.map(sizeOf);
          for (const text of kind.sizes) {
            // Only the first maker has every variety in every size, as on a real shelf.
            if (maker !== makers[0] && seededRandom(`${seed} ${text} made`) > 0.42) continue;
            const {grams, ...size} = sizeOf(text);
            const id = department.id * 1000 + goods.length + 1;
            const more = (grams ?? size.amount) / (first!.grams ?? first!.amount);
            const pieces = size.unit === 'items' ? size.amount : 1;
            goods.push({
              id,
              sku: String(id),
              name: nameOf(kind, sort, maker),
              maker,
              departmentId: department.id,
              categoryId: department.id * 100 + categoryIndex + 1,
              family: `${department.id} ${seed}`,
              line: `${department.id} ${kind.name} ${maker}`,
              sort,
              picture: pictureOf(picture + taste, of.ground),
              sale: kind.weighed ? 'weight' : pieces > 1 ? 'pack' : 'piece',
              size,
              grams: of.grams && grams === null ? of.grams * pieces : (grams ?? 100 * pieces),
              pieces,
              price: isMenu
                ? (Math.round((kind.price * more ** 0.88) / 10) * 10 - 1) * 100
                : shelfPrice(kind.price * 100 * worth * more ** 0.88, `${seed} ${text}`),
              about: kind.about,
              ingredients: ingredientsOf(kind.made, ingredient),
              facts: factsOf(of.facts, sort),
              keeps: of.keeps ?? null,
              storage: of.storage ?? null,
              country: of.countries ? seededPick(seed, of.countries) : 'Россия',
              dose: kind.dose ?? null,
              restriction: of.restriction ?? null,
              options: (kind.options ?? []).map((choice, group) => ({
                id: String(id * 10 + group + 1),
                title: choice.title,
                min: choice.min,
                max: choice.max,
                items: choice.items.map((item, index) => ({
                  sku: String((id * 10 + group + 1) * 100 + index + 1),
                  name: item.name,
                  price: item.price * 100,
                  picture: item.picture ? pictureOf(item.picture) : null,
                  isExtra: choice.areExtras ?? false,
                  isUsual: choice.hasUsual === true && index === 0,
                })),
              })),
            });
          }
        }
      }
    }
  });
  return goods;
};
