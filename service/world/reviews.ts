/*
 * Generates reviews and ratings from the sku of a product instead of storing them. Each choice,
 * such as the number of reviews, the stars, the texts and the author, has its own seed string, so
 * the same product gets the same reviews on each call. The rating and the list agree because both
 * go through `countOf` and `starsOf`. Changing a seed string therefore changes the existing
 * reviews, and only the rating is cached.
 */
import {fish} from './goods/fish';
import {meat} from './goods/meat';
import {isMenu} from './goods/menus';
import type {Goods} from './goods/model';
import {pets} from './goods/pets';
import {pharmacy} from './goods/pharmacy';
import {produce} from './goods/produce';
import {seededPick, seededRandom} from './seeded-random';

/**
 * Pros come only with 4 or 5 stars and cons only with 4 or fewer, so just a review with 4 stars
 * can have both.
 */
export interface Review {
  id: string;
  author: string;
  /** 1 to 5 stars. */
  score: number;
  pros: string | null;
  cons: string | null;
  text: string;
  /**
   * In milliseconds. It is counted back from the `now` of the request, so a review keeps its age
   * rather than its date.
   */
  createdAt: number;
}

const DAY_MS = 24 * 60 * 60 * 1000;
/**
 * The scale for `countOf`, which stays below it as long as the random number is below 1.
 */
const MAX_REVIEWS = 320;
/** With fewer reviews, a product has none at all. */
const MIN_REVIEWS = 2;

const authors = [
  'Алина',
  'Марат',
  'Светлана',
  'Игорь',
  'Гузель',
  'Дмитрий',
  'Ольга',
  'Тимур',
  'Наталья',
  'Руслан',
  'Екатерина',
  'Павел',
  'Лейсан',
  'Сергей',
  'Вера',
  'Ильдар',
  'Анна',
  'Никита',
  'Диляра',
  'Михаил',
  'Юлия',
  'Артём',
] as const;
const initials = 'АБВГДЗИКЛМНПРСТФХШЯ';

/**
 * A new topic needs its texts in `textsByTopic`, or the record no longer compiles, and a rule in
 * `topicOf`.
 */
type Topic = 'fresh' | 'food' | 'things' | 'pets' | 'pharmacy' | 'drinks' | 'dish';

/**
 * 4 and 5 stars take their text from `good`, 3 from `soSo`, 1 and 2 from `bad`.
 */
interface ReviewTexts {
  good: readonly string[];
  soSo: readonly string[];
  bad: readonly string[];
  pros: readonly string[];
  cons: readonly string[];
}

const textsByTopic: Record<Topic, ReviewTexts> = {
  fresh: {
    good: [
      'Отобрали лучшее, как для себя.',
      'Свежее, чем в магазине у дома.',
      'Всё ровное, без пятен и помятостей.',
      'Привезли холодным, хранится хорошо.',
      'Беру каждую неделю, ни разу не подвело.',
      'Качество как на рынке, а идти не надо.',
      'Спасибо сборщику, выбирал внимательно.',
      'Отлично!',
    ],
    soSo: ['Нормально, но попадались и похуже.', 'Свежее, но мельче, чем на фото.', 'На этот раз средне.'],
    bad: ['Привезли не первой свежести.', 'Пришлось выбросить половину.', 'Выбирали явно не глазами.'],
    pros: ['Свежесть', 'Вкус', 'Цена', 'Хорошо отобрано'],
    cons: ['Мелкое', 'Цена выросла', 'Часто заканчивается'],
  },
  food: {
    good: [
      'Беру каждую неделю, ни разу не подвело.',
      'Свежее, срок годности хороший.',
      'Вкусно, берём всей семьёй.',
      'Приехало целым, упаковано аккуратно.',
      'Вкус не меняется от раза к разу.',
      'За эти деньги лучшее, что пробовали.',
      'Взяли на пробу, теперь берём всегда.',
      'Вкусно и без лишнего в составе.',
      'Отлично!',
      'Всё понравилось, спасибо сборщику.',
    ],
    soSo: [
      'Нормально, но ожидала большего.',
      'Неплохо, хотя в прошлый раз было вкуснее.',
      'На один раз сойдёт.',
      'Обычное, ничего особенного.',
      'Вкус хороший, упаковка немного помялась.',
    ],
    bad: [
      'Не понравилось, больше не возьму.',
      'Срок годности заканчивался на следующий день.',
      'Вкус странный, пришлось выбросить.',
      'На фото выглядело лучше.',
    ],
    pros: ['Свежесть', 'Вкус', 'Цена', 'Состав', 'Удобная упаковка'],
    cons: ['Маленькая упаковка', 'Цена выросла', 'Часто заканчивается', 'Помялась упаковка'],
  },
  things: {
    good: [
      'Беру не первый раз, качество не меняется.',
      'Хорошая вещь за свои деньги.',
      'Всё как в описании.',
      'Удобно, что привезли домой.',
      'Пользуемся каждый день, довольны.',
      'Приехало целым, упаковано аккуратно.',
      'Рекомендую.',
      'Именно то, что искала.',
    ],
    soSo: [
      'Нормально, без восторгов.',
      'Средне, за такую цену можно найти лучше.',
      'Свою задачу выполняет, но не более.',
    ],
    bad: ['Совсем не подошло, жаль денег.', 'Ожидала большего.', 'Упаковка повредилась в пути.'],
    pros: ['Качество', 'Цена', 'Удобно'],
    cons: ['Цена', 'Упаковка'],
  },
  drinks: {
    good: [
      'К ужину самое то.',
      'Взяли в подарок, оценили.',
      'Приятный мягкий вкус.',
      'За такую цену отличный выбор.',
      'Забрали в магазине за пять минут.',
    ],
    soSo: ['Неплохо, но на любителя.', 'Обычное, ничего особенного.'],
    bad: ['Не понравилось, больше не возьму.', 'Ожидали большего.'],
    pros: ['Вкус', 'Цена'],
    cons: ['Цена'],
  },
  pets: {
    good: [
      'Наш привереда одобрил.',
      'Едят с удовольствием, миска пустая.',
      'Берём постоянно, проблем с животом нет.',
      'Хвост виляет, значит, нравится.',
      'Хорошее качество, привезли быстро.',
      'Шерсть стала заметно лучше.',
    ],
    soSo: [
      'Ест, но без радости.',
      'Нормально, но прошлый вариант нравился больше.',
      'Запах сильный, зато питомцу нравится.',
    ],
    bad: ['Понюхал и ушёл.', 'Не подошло, отдали соседям.'],
    pros: ['Состав', 'Питомец доволен', 'Цена'],
    cons: ['Запах', 'Цена', 'Упаковка не закрывается'],
  },
  pharmacy: {
    good: [
      'Всё в порядке, срок годности большой.',
      'Дешевле, чем в аптеке у дома.',
      'Привезли быстро, это и было нужно.',
      'Заказываем не первый раз, всегда в наличии.',
      'Упаковка целая, инструкция внутри.',
    ],
    soSo: ['Нормально, но ждали дольше обещанного.', 'Обычное, как везде.'],
    bad: ['Коробка приехала мятой.', 'Не оказалось в наличии, пришлось искать замену.'],
    pros: ['Цена', 'Наличие', 'Срок годности'],
    cons: ['Долго ждать', 'Мятая коробка'],
  },
  dish: {
    good: [
      'Приехало горячим, порция большая.',
      'Очень вкусно, заказываем всей семьёй.',
      'Лучшее в городе, без преувеличений.',
      'Соус отдельно, ничего не размокло.',
      'Как в ресторане, только в тапочках.',
      'Всё свежее, приборы положили.',
      'Спасибо повару!',
    ],
    soSo: ['Вкусно, но приехало чуть тёплым.', 'Порция меньше, чем казалось.', 'Неплохо, но пересолено.'],
    bad: ['Приехало холодным.', 'Перепутали соус, а без него совсем не то.'],
    pros: ['Вкус', 'Порция', 'Горячее'],
    cons: ['Остыло', 'Маловато соуса'],
  },
};

export const dishReviewTexts = textsByTopic.dish;

/**
 * The first match wins, so the order of the checks matters.
 */
const topicOf = ({departmentId, restriction, ingredients, facts}: Goods): Topic => {
  // Must come before the check for ingredients, or a dish without ingredients and facts would get
  // the texts for things.
  if (isMenu(departmentId)) return 'dish';
  if (departmentId === pharmacy.id) return 'pharmacy';
  if (restriction === 'alcohol') return 'drinks';
  // Comes before the check for pets, so a pet product without ingredients and facts is reviewed as
  // a thing, and one that has either gets the texts about eating.
  if (!ingredients && !facts) return 'things';
  if (departmentId === pets.id) return 'pets';
  return [produce, meat, fish].some(({id}) => id === departmentId) ? 'fresh' : 'food';
};

/** Returns the number of reviews. Tobacco and adult products have none. */
const countOf = ({sku, restriction}: Goods) => {
  // The power makes small numbers much more common: a random 0.5 gives 56 reviews rather than 160,
  // and 0.1 gives 1, which the next line turns into 0.
  const count = Math.floor(seededRandom(`${sku} reviews`) ** 2.5 * MAX_REVIEWS);
  return count < MIN_REVIEWS || restriction === 'tobacco' || restriction === 'adult' ? 0 : count;
};

/** Most ratings are good. How many depends on the product. */
const starsOf = ({sku}: Goods, index: number): number => {
  // Between 55 and 97 per cent of the reviews have five stars. The share stays below 1, so the
  // division below can't be by zero.
  const shareOfFiveStars = 0.55 + 0.42 * seededRandom(`${sku} quality`);
  // `reviewsOf` and `rate` must pass the same index for the same review, since the stars depend on
  // it.
  const mood = seededRandom(`${sku} review ${index}`);
  if (mood < shareOfFiveStars) return 5;
  // Stretches the part above the share back to 0 to 1. With a share of 0.55, a mood of 0.91 gives
  // 0.36 / 0.45 = 0.8, which means 3 stars.
  const rest = (mood - shareOfFiveStars) / (1 - shareOfFiveStars);
  // Of the reviews below five stars, about 60 per cent get 4 stars, 22 get 3, 8 get 2 and 10 get
  // 1.
  return rest < 0.6 ? 4 : rest < 0.82 ? 3 : rest < 0.9 ? 2 : 1;
};

/**
 * The score is rounded to one decimal. The count is at least `MIN_REVIEWS`, because a product with
 * fewer has `null` instead of a rating.
 */
export interface Rating {
  score: number;
  count: number;
}

/**
 * Keyed by the object, not the sku: a copy of the goods is rated again, with the same result.
 * Being weak, the map doesn't keep unused goods in memory.
 */
const ratings = new WeakMap<Goods, Rating | null>();

const rate = (goods: Goods): Rating | null => {
  const count = countOf(goods);
  // Also protects the sum below, because `reduce` without a start value throws on an empty array.
  if (count === 0) return null;
  const stars = Array.from({length: count}, (_, index) => starsOf(goods, index));
  // Stars of 5, 4 and 4 average 4.33 and give 4.3.
  return {score: Math.round((stars.reduce((sum, star) => sum + star) / count) * 10) / 10, count};
};

/** Returns the average of the product's reviews, or `null` if it has none. */
export const ratingOf = (goods: Goods): Rating | null => {
  // Cached, because sorting products by rating calls this very often.
  const known = ratings.get(goods);
  // `undefined` means not rated yet, while `null` is a stored result. Testing for `undefined`
  // keeps products without reviews from being rated again each time.
  if (known !== undefined) return known;
  const rating = rate(goods);
  ratings.set(goods, rating);
  return rating;
};

/** Returns the number of ratings without a text. */
export const countRatingsWithoutText = (goods: Goods): number =>
  Math.round((ratingOf(goods)?.count ?? 0) * 0.4);

/**
 * The name and the initial have separate seeds, so they vary independently. The same `review`
 * string gives the same author.
 */
export const authorOf = (review: string) =>
  `${seededPick(`${review} author`, authors)} ${seededPick(`${review} initial`, [...initials])}.`;

/** Returns the reviews of a product, the newest first. */
export const reviewsOf = (goods: Goods, now: number): readonly Review[] => {
  const {good, soSo, bad, pros, cons} = textsByTopic[topicOf(goods)];
  return Array.from({length: countOf(goods)}, (_, index) => {
    // The base of the seeds for this review. Each choice below adds its own word, so that one
    // doesn't determine another. `starsOf` uses the bare string.
    const name = `${goods.sku} review ${index}`;
    const score = starsOf(goods, index);
    const list = score >= 4 ? good : score === 3 ? soSo : bad;
    const first = seededPick(`${name} text`, list);
    // Can pick the same sentence as `first`. In that case the text stays at one sentence,
    // otherwise a second one follows in about 40 per cent of the reviews.
    const second = seededPick(`${name} more`, list);
    // The pace is 1 to 3 days per review and the random part is less than a day, so a higher index
    // is older and the list needs no sorting. With a pace of 2, the review at index 3 gets between
    // 6 and 7 days.
    const days = index * (1 + seededRandom(`${goods.sku} pace`) * 2) + seededRandom(`${name} day`);
    // One more day is added to the age below, so even the first review is at least a day old and
    // none lies in the future.
    return {
      id: `${goods.sku}-${index + 1}`,
      author: authorOf(name),
      score,
      pros: score >= 4 && seededRandom(`${name} pros`) < 0.3 ? seededPick(`${name} pro`, pros) : null,
      cons: score <= 4 && seededRandom(`${name} cons`) < 0.4 ? seededPick(`${name} con`, cons) : null,
      text: first !== second && seededRandom(`${name} long`) < 0.4 ? `${first} ${second}` : first,
      createdAt: now - Math.round((days + 1) * DAY_MS),
    };
  });
};
