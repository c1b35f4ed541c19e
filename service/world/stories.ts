import type {Mark, StoryDTO} from '../../packages/ads/fmodule-inappstories/src/server';
import {bare, onColour, picturePath} from './pictures';
import {filmPath} from './promotion-banners';
import {stadium} from './stadium';

interface Slide {
  title: string;
  text: string;
  /** One or two emoji. */
  things: string;
  /** Name of the video in `service/films`. */
  film?: string;
  /** A dark background for this slide only. */
  nightGround?: string;
  button?: {title: string; link: string};
}

interface Story {
  id: string;
  title: string;
  thing: string;
  film?: string;
  ground: string;
  /** Tags of the places that show it. */
  tags: readonly string[];
  hasLike?: true;
  slides: readonly Slide[];
}

const APP = 'lumeco://';
const MAIN = 'stories';
const BONUSES = 'bonuses';
/** Only customers in an A/B test see stories with this tag. The feature flag names it. */
const WINTER = 'zima';
const WEEK = 'nedelya-vygody';
const TEA = 'imbirnyi-chay';

/** The web page counts its readers by their customer id, which the app fills in. */
const recipePath = (id: string) => `/stories/${id}/recipe?customer={customerUUID}`;

const stories: readonly Story[] = [
  {
    id: stadium.storyId,
    title: 'Еда на\u00a0трибуне',
    thing: '🍔',
    ground: '#FCE8B8',
    tags: [],
    slides: [
      {
        title: 'Не\u00a0вставайте с\u00a0места',
        text: 'Выберите ресторан из\u00a0списка и\u00a0соберите корзину прямо во\u00a0время матча',
        things: '🍔🍟',
      },
      {
        title: 'Где вы сидите?',
        text: 'При оформлении укажите сектор, ряд и\u00a0место с\u00a0билета',
        things: '⚽',
      },
      {
        title: 'Курьер найдёт вас сам',
        text: 'Болейте дальше: еда придёт на\u00a0трибуну',
        things: '🛵',
      },
    ],
  },
  {
    id: 'kak-sobirayut',
    title: 'Как собирают заказ',
    thing: '🧺',
    ground: '#DDF6E2',
    tags: [MAIN],
    slides: [
      {
        title: 'Выбираем как себе',
        text: 'Сборщик нюхает дыни, щупает авокадо и\u00a0смотрит на\u00a0срок годности',
        things: '🧺🥑',
      },
      {
        title: 'Чего-то нет на\u00a0полке?',
        text: 'Предложим замену. Решаете вы: взять, вернуть деньги или выбрать другое',
        things: '🔄',
      },
      {
        title: 'Едет к\u00a0вам',
        text: 'Холодное\u00a0— в\u00a0термосумке, хлеб\u00a0— сверху',
        things: '🛵',
        button: {title: 'Магазины рядом', link: `${APP}retailer_selection/all/express`},
      },
    ],
  },
  {
    id: TEA,
    title: 'Чай с\u00a0имбирём',
    thing: '🍵',
    film: `${TEA}-cover.mp4`,
    ground: '#DCEBD3',
    tags: [MAIN],
    hasLike: true,
    slides: [
      {
        title: 'Пока на\u00a0улице метель',
        text: 'Залейте имбирь кипятком, накройте и\u00a0не\u00a0подглядывайте семь минут',
        things: '🍵',
        film: `${TEA}.mp4`,
      },
      {
        title: 'Мёд\u00a0— в\u00a0конце',
        text: 'В\u00a0кипятке он\u00a0теряет вкус. А\u00a0лимон можно и\u00a0сразу',
        things: '🍯🍋',
        button: {title: 'Рецепт целиком', link: recipePath(TEA)},
      },
      {
        title: 'Чего не\u00a0хватает?',
        text: 'Чай, варенье и\u00a0печенье из\u00a0магазинов рядом\u00a0— в\u00a0одной подборке',
        things: '🫖🍪',
        button: {title: 'К\u00a0чаю', link: `${APP}product_selection/k-zimnemu-chayu`},
      },
    ],
  },
  {
    id: 'pirog-za-chas',
    title: 'Пирог за\u00a0час',
    thing: '🥧',
    ground: '#FCE8B8',
    tags: [MAIN, WEEK],
    slides: [
      {
        title: 'Три яблока и\u00a0стакан муки',
        text: 'А\u00a0ещё два яйца, масло и\u00a0корица. Остальное сделает духовка',
        things: '🍎🥚',
      },
      {
        title: 'Сорок минут при\u00a0180°',
        text: 'Готов, когда зубочистка выходит сухой, а\u00a0на\u00a0запах пришли соседи',
        things: '🥧',
        button: {title: 'За\u00a0продуктами', link: `${APP}retailer/1`},
      },
    ],
  },
  {
    id: 'hvosty',
    title: 'Хвостам без очереди',
    thing: '🐈',
    ground: '#E3DBF6',
    tags: [MAIN, WEEK],
    slides: [
      {
        title: 'Корм закончился ночью?',
        text: 'Закажите сейчас, а\u00a0привезём к\u00a0завтраку. Кот подождёт. Наверное',
        things: '🐈🐟',
        nightGround: '#2E2A4F',
        button: {title: 'В\u00a0зоомагазин', link: `${APP}retailer_selection/all/zoo`},
      },
    ],
  },
  {
    id: 'aptechka',
    title: 'Аптечка на\u00a0зиму',
    thing: '🧣',
    ground: '#D3E8F7',
    tags: [WINTER],
    slides: [
      {
        title: 'Проверьте сроки',
        text: 'Пластырь, градусник и\u00a0то, что советовал ваш врач, лучше иметь дома заранее',
        things: '🌡',
      },
      {
        title: 'Не\u00a0выходя на\u00a0мороз',
        text: 'Аптека соберёт заказ, а\u00a0курьер привезёт или вы заберёте сами',
        things: '🧣',
        button: {title: 'В\u00a0аптеку', link: `${APP}retailer_selection/all/pharmacy`},
      },
    ],
  },
  {
    id: 'kak-kopit',
    title: 'Как копить быстрее',
    thing: '🚀',
    ground: '#E8F1FA',
    tags: [BONUSES],
    slides: [
      {
        title: 'Бонусы за\u00a0каждый заказ',
        text: 'Начислим через сутки после доставки. Ничего включать не\u00a0нужно',
        things: '🚀',
      },
      {
        title: 'С\u00a0подпиской\u00a0— вдвое больше',
        text: 'До\u00a010% с\u00a0каждого заказа',
        things: '💎',
        button: {title: 'О\u00a0подписке', link: `${APP}olva_prime`},
      },
    ],
  },
  {
    id: 'gde-bolshe',
    title: 'Где больше бонусов',
    thing: '🛍',
    ground: '#FAF3E1',
    tags: [BONUSES],
    slides: [
      {
        title: 'Смотрите на\u00a0промокоды',
        text: 'С\u00a0ними заказ дешевле, а\u00a0бонусы всё равно придут',
        things: '🛍',
        button: {title: 'Мои промокоды', link: `${APP}yours_promocodes`},
      },
    ],
  },
  {
    id: 'dostavka-za-bonusy',
    title: 'Доставка за\u00a0бонусы',
    thing: '🍜',
    ground: '#FBEBE8',
    tags: [BONUSES],
    slides: [
      {
        title: '1\u00a0бонус\u00a0— 1\u00a0рубль',
        text: 'Списывайте при оформлении: доставку из\u00a0ресторана бонусы оплатят целиком',
        things: '🍜',
        button: {title: 'К\u00a0ресторанам', link: `${APP}restaurants`},
      },
    ],
  },
  {
    id: 'chto-v-dekabre',
    title: 'Что в\u00a0декабре',
    thing: '🎄',
    ground: '#EEEAF8',
    tags: [BONUSES],
    slides: [
      {
        title: 'Цели месяца',
        text: 'Выберите свою: за\u00a0несколько заказов придут дополнительные бонусы',
        things: '🎄🎁',
        button: {title: 'К\u00a0целям', link: `${APP}goals`},
      },
    ],
  },
];

export type MarksOf = (storyId: string) => Mark;

const answerOf = (
  {id, title, thing, film, ground, slides, hasLike}: Story,
  service: string,
  markOf: MarksOf,
): StoryDTO => ({
  id,
  title,
  cover: service + picturePath(bare(thing), 'bare', 240),
  video: film ? service + filmPath(film) : null,
  color: ground,
  hasLike,
  mark: markOf(id),
  slides: slides.map(({things, film: own, nightGround, button, ...words}, index) => ({
    ...words,
    id: `${id}-${index + 1}`,
    image: service + picturePath(onColour(things, nightGround ?? ground), 'slide', 800),
    video: own ? service + filmPath(own) : null,
    isDark: nightGround !== undefined,
    button: button ? {...button, link: button.link.replace(/^\//, `${service}/`)} : null,
  })),
});

export const storiesWith = (tags: readonly string[], service: string, markOf: MarksOf): StoryDTO[] =>
  stories
    .filter(story => story.tags.some(tag => tags.includes(tag)))
    .map(story => answerOf(story, service, markOf));

export const findStory = (id: string, service: string, markOf: MarksOf): StoryDTO | undefined => {
  const story = stories.find(other => other.id === id);
  return story && answerOf(story, service, markOf);
};
