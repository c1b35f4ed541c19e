import type {StoreDTO} from '@lmco/smodule-stores';

/** The local service that provides the pictures. It must be running. */
export const SERVICE = 'http://127.0.0.1:4010';

/** The URL of a picture from the local service, by the code points of its emoji. */
export const picture = (form: string, size: number, codes: string) =>
  `${SERVICE}/pictures/size-${size}/${form}/${codes}.webp`;

export const makeStoreAnswer = (
  id: number,
  name: string,
  thing: string,
  color: string,
  more: Partial<StoreDTO> = {},
): StoreDTO => {
  const ground = color.slice(1).toLowerCase();
  return {
    id,
    uuid: `store-${id}`,
    vertical: 'grocery',
    retailer: {
      id,
      name,
      slug: String(id),
      available: true,
      appearance: {
        backgroundColor: color,
        imageColor: color,
        blackTheme: false,
        logoImage: picture('bare/clear', 240, thing),
        miniLogoImage: picture(`emblem/${ground}`, 120, thing),
        sideImage: null,
        coverImage: picture(`cover/${ground}`, 800, `${thing}_1f345`),
      },
    },
    nextDelivery: {id, kind: 'on_demand', price: 99, summaryV2: 'сегодня с 15:00'},
    deliveryForecastText: '30–45 мин',
    onDemand: true,
    rating: 4.8,
    minimumOrderAmount: 500,
    promoShield: null,
    ...more,
  };
};

export const storeAnswers = [
  makeStoreAnswer(1, 'Бодрый барсук', '1f9a1', '#F2A33A'),
  makeStoreAnswer(2, 'Телега', '1f6d2', '#1F7A4D', {deliveryForecastText: '60–90 мин'}),
  makeStoreAnswer(3, 'Капуста и Ко', '1f96c', '#DDF0C8', {
    onDemand: false,
    schedule: {openingAt: '2026-12-24T08:00:00+03:00'},
    nextDelivery: {id: 3, kind: 'courier', price: 0, summaryV2: 'завтра с 08:00'},
  }),
  makeStoreAnswer(4, 'Магазин с очень длинным названием', '1f41f', '#1B4F8A', {rating: null}),
  makeStoreAnswer(5, 'Мешок и Мера', '1f4e6', '#C7362B', {
    deliveryConditions: {minDeliveryPrice: 99, maxDeliveryPrice: 299, isDisabledBySurge: true},
    onDemand: false,
    nextDelivery: {id: 5, kind: 'courier', price: 199, summaryV2: 'сегодня с 19:00'},
  }),
  makeStoreAnswer(6, 'Мята и ромашка', '1f33f', '#FFFFFF', {
    nextDelivery: null,
    onDemand: false,
    schedule: {},
  }),
];
