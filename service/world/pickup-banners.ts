import type {Banner} from '../banner-maker';

/** The same name on all banners. */
const NAME = 'Бесплатно в пункт выдачи';

const wide = {width: 358, height: 88};

/** Banners for pickup points, by the place that shows them. */
export const pickupBanners = {
  landing: {
    title: NAME,
    text: 'Заказы разных магазинов\nподождут в одном месте',
    emoji: '1f6cd',
    ground: '#DDF6E2',
    width: 358,
    height: 120,
  },
  cartDelivery: {
    title: NAME,
    text: 'Заберёте рядом с домом',
    emoji: '1f4e6',
    ground: '#FAF3E3',
    ...wide,
  },
  cartPickup: {
    title: 'Заказы других магазинов',
    text: 'Подождут в пункте выдачи рядом',
    emoji: '1f6cd',
    ground: '#E9F2F9',
    ...wide,
  },
  productJob: {
    title: NAME,
    text: 'Выберите магазин и заберите сами',
    emoji: '1f4e6',
    ground: '#DDF6E2',
    ...wide,
  },
} satisfies Record<string, Banner>;

export type PickupBannerPlace = keyof typeof pickupBanners;

const PATH = '/pickup_banners';
export const PICKUP_BANNER_ROUTE = `${PATH}/:place.webp`;

/** The banners in the format of the configuration. */
export const pickupBannersAt = (service: string) =>
  Object.fromEntries(
    Object.entries(pickupBanners).map(([place, {width, height}]) => [
      place,
      {uri: `${service}${PATH}/${place}.webp`, aspectRatio: width / height},
    ]),
  );
