import type {Mark, StoryDTO} from '../../packages/ads/fmodule-inappstories/src/server';
import {onColour, picturePath, withoutBackground} from './pictures';
import {videoPath} from './promotion-banners';
import {stadium} from './stadium';

interface Slide {
  title: string;
  text: string;
  /** One or two emoji. */
  emojis: string;
  /** Name of the video in `service/films`. */
  film?: string;
  /** A dark background for this slide only. */
  darkGround?: string;
  button?: {title: string; link: string};
}

interface Story {
  id: string;
  title: string;
  emoji: string;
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
    emoji: '🍔',
    ground: '#FCE8B8',
    tags: [],
    slides: [
      {
        title: 'Не\u00a0вставайте с\u00a0места',
        text: 'Выберите ресторан из\u00a0списка и\u00a0соберите корзину прямо во\u00a0время матча',
        emojis: '🍔🍟',
      },
      {
        title: 'Где вы сидите?',
        text: 'При оформлении укажите сектор, ряд и\u00a0место с\u00a0билета',
        emojis: '⚽',
      },
      {
        title: 'Курьер найдёт вас сам',
        text: 'Болейте дальше: еда придёт на\u00a0трибуну',
        emojis: '🛵',
      },
    ],
  },
  {
    id: 'kak-sobirayut',
    title: 'Как собирают заказ',
    emoji: '🧺',
    ground: '#DDF6E2',
    tags: [MAIN],
    slides: [
      {
        title: 'Выбираем как себе',
        text: 'Сборщик нюхает дыни, щупает авокадо и\u00a0смотрит на\u00a0срок годности',
        emojis: '🧺🥑',
      },
      {
        title: 'Чего-то нет на\u00a0полке?',
        text: 'Предложим замену. Решаете вы: взять, вернуть деньги или выбрать другое',
        emojis: '🔄',
      },
      {
        title: 'Едет к\u00a0вам',
        text: 'Холодное\u00a0— в\u00a0термосумке, хлеб\u00a0— сверху',
        emojis: '🛵',
        button: {title: 'Магазины рядом', link: `${APP}retailer_selection/all/express`},
      },
    ],
  },
  {
    id: TEA,
    title: 'Чай с\u00a0имбирём',
    emoji: '🍵',
    film: `${TEA}-cover.mp4`,
    ground: '#DCEBD3',
    tags: [MAIN],
    hasLike: true,
    slides: [
      {
        title: 'Пока на\u00a0улице метель',
        text: 'Залейте имбирь кипятком, накройте и\u00a0не\u00a0подглядывайте семь минут',
        emojis: '🍵',
        film: `${TEA}.mp4`,
      },
      {
        title: 'Мёд\u00a0— в\u00a0конце',
        text: 'В\u00a0кипятке он\u00a0теряет вкус. А\u00a0лимон можно и\u00a0сразу',
        emojis: '🍯🍋',
        button: {title: 'Рецепт целиком', link: recipePath(TEA)},
      },
      {
        title: 'Чего не\u00a0хватает?',
        text: 'Чай, варенье и\u00a0печенье из\u00a0магазинов рядом\u00a0— в\u00a0одной подборке',
        emojis: '🫖🍪',
        button: {title: 'К\u00a0чаю', link: `${APP}product_selection/k-zimnemu-chayu`},
      },
    ],
  },
  {
    id: 'pirog-za-chas',
    title: 'Пирог за\u00a0час',
    emoji: '🥧',
    ground: '#FCE8B8',
    tags: [MAIN, WEEK],
    slides: [
      {
        title: 'Три яблока и\u00a0стакан муки',
        text: 'А\u00a0ещё два яйца, масло и\u00a0корица. Остальное сделает духовка',
        emojis: '🍎🥚',
      },
      {
        title: 'Сорок минут при\u00a0180°',
        text: 'Готов, когда зубочистка выходит сухой, а\u00a0на\u00a0запах пришли соседи',
        emojis: '🥧',
        button: {title: 'За\u00a0продуктами', link: `${APP}retailer/1`},
      },
    ],
  },
  {
    id: 'hvosty',
    title: 'Хвостам без очереди',
    emoji: '🐈',
    ground: '#E3DBF6',
    tags: [MAIN, WEEK],
    slides: [
      {
        title: 'Корм закончился ночью?',
        text: 'Закажите сейчас, а\u00a0привезём к\u00a0завтраку. Кот подождёт. Наверное',
        emojis: '🐈🐟',
        darkGround: '#2E2A4F',
        button: {title: 'В\u00a0зоомагазин', link: `${APP}retailer_selection/all/zoo`},
      },
    ],
  },
  {
    id: 'aptechka',
    title: 'Аптечка на\u00a0зиму',
    emoji: '🧣',
    ground: '#D3E8F7',
    tags: [WINTER],
    slides: [
      {
        title: 'Проверьте сроки',
        text: 'Пластырь, градусник и\u00a0то, что советовал ваш врач, лучше иметь дома заранее',
        emojis: '🌡',
      },
      {
        title: 'Не\u00a0выходя на\u00a0мороз',
        text: 'Аптека соберёт заказ, а\u00a0курьер привезёт или вы заберёте сами',
        emojis: '🧣',
        button: {title: 'В\u00a0аптеку', link: `${APP}retailer_selection/all/pharmacy`},
      },
    ],
  },
  {
    id: 'kak-kopit',
    title: 'Как копить быстрее',
    emoji: '🚀',
    ground: '#E8F1FA',
    tags: [BONUSES],
    slides: [
      {
        title: 'Бонусы за\u00a0каждый заказ',
        text: 'Начислим через сутки после доставки. Ничего включать не\u00a0нужно',
        emojis: '🚀',
      },
      {
        title: 'С\u00a0подпиской\u00a0— вдвое больше',
        text: 'До\u00a010% с\u00a0каждого заказа',
        emojis: '💎',
        button: {title: 'О\u00a0подписке', link: `${APP}olva_prime`},
      },
    ],
  },
  {
    id: 'gde-bolshe',
    title: 'Где больше бонусов',
    emoji: '🛍',
    ground: '#FAF3E1',
    tags: [BONUSES],
    slides: [
      {
        title: 'Смотрите на\u00a0промокоды',
        text: 'С\u00a0ними заказ дешевле, а\u00a0бонусы всё равно придут',
        emojis: '🛍',
        button: {title: 'Мои промокоды', link: `${APP}yours_promocodes`},
      },
    ],
  },
  {
    id: 'dostavka-za-bonusy',
    title: 'Доставка за\u00a0бонусы',
    emoji: '🍜',
    ground: '#FBEBE8',
    tags: [BONUSES],
    slides: [
      {
        title: '1\u00a0бонус\u00a0— 1\u00a0рубль',
        text: 'Списывайте при оформлении: доставку из\u00a0ресторана бонусы оплатят целиком',
        emojis: '🍜',
        button: {title: 'К\u00a0ресторанам', link: `${APP}restaurants`},
      },
    ],
  },
  {
    id: 'chto-v-dekabre',
    title: 'Что в\u00a0декабре',
    emoji: '🎄',
    ground: '#EEEAF8',
    tags: [BONUSES],
    slides: [
      {
        title: 'Цели месяца',
        text: 'Выберите свою: за\u00a0несколько заказов придут дополнительные бонусы',
        emojis: '🎄🎁',
        button: {title: 'К\u00a0целям', link: `${APP}goals`},
      },
    ],
  },
];

export type MarkOf = (storyId: string) => Mark;

const answerOf = (
  {id, title, emoji, film, ground, slides, hasLike}: Story,
  service: string,
  markOf: MarkOf,
): StoryDTO => ({
  id,
  title,
  cover: service + picturePath(withoutBackground(emoji), 'bare', 240),
  video: film ? service + videoPath(film) : null,
  color: ground,
  hasLike,
  mark: markOf(id),
  slides: slides.map(({emojis, film: own, darkGround, button, ...words}, index) => ({
    ...words,
    id: `${id}-${index + 1}`,
    image: service + picturePath(onColour(emojis, darkGround ?? ground), 'slide', 800),
    video: own ? service + videoPath(own) : null,
    isDark: darkGround !== undefined,
    button: button ? {...button, link: button.link.replace(/^\//, `${service}/`)} : null,
  })),
});

export const storiesWith = (tags: readonly string[], service: string, markOf: MarkOf): StoryDTO[] =>
  stories
    .filter(story => story.tags.some(tag => tags.includes(tag)))
    .map(story => answerOf(story, service, markOf));

export const findStory = (id: string, service: string, markOf: MarkOf): StoryDTO | undefined => {
  const story = stories.find(other => other.id === id);
  return story && answerOf(story, service, markOf);
};
