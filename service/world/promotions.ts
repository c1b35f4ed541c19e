import type {
  MacroPromotionDTO,
  ProductCarouselDTO,
} from '../../packages/benefits/fmodule-macro-promotion/src/server';
import type {PromotionItem} from '../../packages/benefits/fmodule-promotions/src/server';
import {timestampOf} from '../time';
import {discountsEndAt, type Offer} from './assortment';
import type {StoreMethod} from './delivery-terms';
import {type DepartmentKey, departments} from './goods';
import {chooseDiscounted, findDiscounted} from './main-page';
import {isOpen} from './opening-hours';
import {productAnswerOf} from './products';
import {type PromotionBanner, promotionBanners, promotionPicturePath, videoPath} from './promotion-banners';
import {selectionsAt} from './restaurant-lists';
import {findRetailer} from './retailers';
import type {Shelves} from './shelves';
import type {Store} from './shop-model';
import {storeAnswerOf} from './store-answers';
import {storesInList} from './store-lists';
import type {Point} from './town';

export interface PromotionQuery {
  near: Point | undefined;
  now: number;
  /** The first day of the local service, as in "2026-03-05". */
  firstDay: string;
  service: string;
  shelves: Shelves;
  method: StoreMethod;
  segments: readonly string[];
  /** Whether the customer can use a promo code. */
  canUse: (code: string) => boolean;
}

const shopsAt = ({near, now}: Pick<PromotionQuery, 'near' | 'now'>, code = 'shopsFilter') =>
  near ? storesInList({near, now, method: 'by_courier', codes: [code]}) : [];

const openShopsAt = (promotionQuery: Pick<PromotionQuery, 'near' | 'now'>): readonly Store[] =>
  shopsAt(promotionQuery).filter(({retailerId}) =>
    isOpen(findRetailer(retailerId)!.hours, promotionQuery.now),
  );

/** The products on the promotion pages, by id of the carousel. */
const carousels: Readonly<Record<string, (open: readonly Store[], shelves: Shelves) => readonly Offer[]>> = {
  cheaper: (open, shelves) => chooseDiscounted(findDiscounted(open, shelves)),
  tea: (open, shelves) => mixProducts(open, shelves, ['sweets', 'bread']),
};

const MAX_PRODUCTS = 16;
/** Maximum number of products from one department of a store. */
const MAX_PER_DEPARTMENT = 3;

/** Alternates between stores and departments. The same product isn't shown twice. */
const mixProducts = (
  open: readonly Store[],
  shelves: Shelves,
  keys: readonly DepartmentKey[],
): readonly Offer[] => {
  const families = new Set<string>();
  const rows = open.flatMap(({id}) =>
    keys.map(key =>
      shelves
        .offers(id)
        .filter(
          ({goods, left}) =>
            left > 0 &&
            goods.restriction === null &&
            goods.departmentId === departments[key].id &&
            !families.has(goods.family) &&
            families.add(goods.family),
        )
        .slice(0, MAX_PER_DEPARTMENT),
    ),
  );
  return Array.from({length: MAX_PER_DEPARTMENT}, (_, turn) => rows.flatMap(row => row[turn] ?? []))
    .flat()
    .slice(0, MAX_PRODUCTS);
};

export const productCarouselAt = (
  id: string,
  promotionQuery: Pick<PromotionQuery, 'near' | 'now' | 'service' | 'shelves'>,
): ProductCarouselDTO | undefined => {
  const choose = Object.hasOwn(carousels, id) ? carousels[id] : undefined;
  if (!choose) return undefined;
  const {near, now, service} = promotionQuery;
  const open = openShopsAt(promotionQuery);
  const offers = choose(open, promotionQuery.shelves);
  const used = new Set(offers.map(({storeId}) => storeId));
  return {
    data: {
      products: offers.map(offer => productAnswerOf(offer, {service, now})),
      stores: open
        .filter(store => used.has(store.id))
        .map(store => storeAnswerOf(store, {near: near!, now, service, method: 'by_courier'})),
    },
  };
};

/** Whether the stores that the banner links to exist near this address. */
const areLinkedStoresNear = ({link}: PromotionBanner, promotionQuery: PromotionQuery): boolean => {
  const [, kind] = /retailer_selection\/all\/(\w+)$/.exec(link) ?? [];
  if (kind) return shopsAt(promotionQuery, kind).length > 0;
  const [, retailer] = /retailer\/(\d+)$/.exec(link) ?? [];
  return retailer
    ? shopsAt(promotionQuery).some(({retailerId}) => retailerId === Number(retailer))
    : shopsAt(promotionQuery).length > 0;
};

const endOf = (
  {endsIn, isForWeek}: PromotionBanner,
  {firstDay, now}: Pick<PromotionQuery, 'firstDay' | 'now'>,
): number | undefined => {
  if (isForWeek) return discountsEndAt(now);
  return endsIn === undefined ? undefined : timestampOf(firstDay, '23:59', endsIn);
};

const promotionResponseOf = (banner: PromotionBanner, promotionQuery: PromotionQuery): PromotionItem => {
  const {service} = promotionQuery;
  const {id, title, description, code, size, link, advertiser, tags} = banner;
  const pictureOf = (of: 'S' | 'M' | 'L') => service + promotionPicturePath(`${id}-${of}`);
  const end = endOf(banner, promotionQuery);
  return {
    id,
    title,
    description,
    promoCode: code,
    endsAt: end === undefined ? undefined : new Date(end).toISOString(),
    bannerUrlS: pictureOf('S'),
    bannerUrlM: pictureOf('M'),
    bannerUrlL: pictureOf('L'),
    bannerPriority: size,
    navigationLink: link.startsWith('/') ? service + link : link,
    type: advertiser ? 'ADVERTISING' : 'DEFAULT',
    distributor: advertiser,
    advertisingId: advertiser && `2Vfnx${id}`,
    advertisingLink: advertiser && `${service}/promotions/${id}/advertiser`,
    tags: [...tags],
  };
};

export const promotionsAt = (
  tag: string | undefined,
  promotionQuery: PromotionQuery,
): readonly PromotionItem[] =>
  promotionBanners
    .filter(
      banner =>
        (tag === undefined || banner.tags.includes(tag)) &&
        (banner.method === undefined || banner.method === promotionQuery.method) &&
        (banner.segment === undefined || promotionQuery.segments.includes(banner.segment)) &&
        (endOf(banner, promotionQuery) ?? promotionQuery.now) >= promotionQuery.now &&
        (banner.code === undefined || promotionQuery.canUse(banner.code)) &&
        areLinkedStoresNear(banner, promotionQuery),
    )
    .map(banner => promotionResponseOf(banner, promotionQuery));

/** Promo codes on the promotion pages, by tag. */
export const codesByTag: Readonly<Record<string, readonly string[]>> = {
  'nedelya-vygody': ['ЗИМА15', 'ЗИМА200', 'АПТЕКА150'],
};

type Content = MacroPromotionDTO['content'];

const pages: Readonly<
  Record<string, (promotionQuery: PromotionQuery) => Omit<MacroPromotionDTO, 'id' | 'slug'>>
> = {
  'nedelya-vygody': promotionQuery => {
    const [selection] = promotionQuery.near
      ? selectionsAt({...promotionQuery, near: promotionQuery.near})
      : [];
    const restaurants: Content = selection
      ? [{type: 'RESTAURANTS', title: selection.name, tag: 'restaurants', data: {selectionId: selection.id}}]
      : [];
    return {
      title: 'Неделя выгоды',
      imageUrlS: promotionQuery.service + promotionPicturePath('nedelya-vygody', 480),
      imageUrlM: promotionQuery.service + promotionPicturePath('nedelya-vygody', 800),
      imageUrlL: promotionQuery.service + promotionPicturePath('nedelya-vygody'),
      content: [
        {
          type: 'TEXT',
          data: {
            text:
              'Собрали всё, на\u00a0чём сейчас можно сэкономить: **скидки магазинов рядом** и\u00a0промокоды. ' +
              'Они складываются: код применится к\u00a0ценам со\u00a0скидкой. ' +
              'Все ваши коды\u00a0— [в\u00a0разделе «Промокоды»](lumeco://yours_promocodes).',
          },
        },
        {type: 'PRODUCT_CAROUSEL', title: 'Дешевле, чем вчера', tag: 'goods', data: {id: 'cheaper'}},
        {
          type: 'PROMOCODES_CAROUSEL',
          title: 'Промокоды',
          tag: 'codes',
          data: {promocodeTags: ['nedelya-vygody']},
        },
        {type: 'STORES', title: 'Магазины рядом', tag: 'stores', data: {labelCode: 'shopsFilter'}},
        {
          type: 'BANNER_CAROUSEL',
          title: 'Что ещё нужно?',
          tag: 'banners',
          data: {banners: [...promotionsAt('nedelya-vygody', promotionQuery)]},
        },
        ...restaurants,
        {type: 'STORY', tag: 'stories', data: {tags: ['nedelya-vygody']}},
      ],
    };
  },
  'k-chayu': ({service}) => ({
    title: 'Всё к\u00a0чаю',
    video: {
      videoUrl: service + videoPath('k-chayu.mp4'),
      previewImageUrl: service + videoPath('k-chayu.webp'),
      lastFrameImageUrl: service + videoPath('k-chayu.webp'),
      looped: true,
    },
    content: [
      {
        type: 'TEXT',
        data: {
          text: 'Пирожные, печенье и\u00a0свежая выпечка из\u00a0разных магазинов. Чайник можно ставить.',
        },
      },
      {type: 'PRODUCT_CAROUSEL', title: 'Сладкое и\u00a0выпечка', tag: 'goods', data: {id: 'tea'}},
      {type: 'STORES', title: 'Супермаркеты', tag: 'stores', data: {labelCode: 'supermarket'}},
    ],
  }),
};

export const macroPromotionAt = (
  slug: string,
  promotionQuery: PromotionQuery,
): MacroPromotionDTO | undefined =>
  Object.hasOwn(pages, slug) ? {id: slug, slug, ...pages[slug]!(promotionQuery)} : undefined;
