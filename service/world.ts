import {uuidOf} from './ids';

export interface Point {
  lat: number;
  lon: number;
}

export interface City {
  id: number;
  name: string;
  region: string;
  point: Point;
}

export type Vertical = 'grocery' | 'pharm' | 'zoo' | 'restaurant';

export interface Retailer {
  id: number;
  uuid: string;
  slug: string;
  name: string;
  vertical: Vertical;
  /** What the customer reads under the name. */
  about: string;
  /** Name of the picture in the open emoji set from which the logo is drawn. */
  emblem: string;
  backgroundColor: string;
  /** Text on the background is dark. */
  blackTheme: boolean;
  rating: number;
  ratingsCount: number;
  minOrderAmount: number;
  deliveryPrice: number;
  freeDeliveryFrom: number | null;
  /** Minutes from the order to the door. */
  deliveryMinutes: readonly [from: number, to: number];
  pickup: boolean;
}

export interface Store {
  id: number;
  uuid: string;
  retailerId: number;
  cityId: number;
  street: string;
  building: string;
  point: Point;
  opensAt: string;
  closesAt: string;
}

export interface Building {
  number: string;
  point: Point;
}

export interface Street {
  name: string;
  district: string;
  buildings: readonly Building[];
}

export interface World {
  /** Where everything happens. */
  city: City;
  cities: readonly City[];
  streets: readonly Street[];
  retailers: readonly Retailer[];
  stores: readonly Store[];
}

const cities: readonly City[] = [
  {id: 1, name: 'Казань', region: 'Республика Татарстан', point: {lat: 55.7961, lon: 49.1064}},
  {id: 2, name: 'Москва', region: 'Москва', point: {lat: 55.7558, lon: 37.6173}},
  {id: 3, name: 'Санкт-Петербург', region: 'Санкт-Петербург', point: {lat: 59.9386, lon: 30.3141}},
  {id: 4, name: 'Нижний Новгород', region: 'Нижегородская область', point: {lat: 56.3269, lon: 44.0059}},
  {id: 5, name: 'Самара', region: 'Самарская область', point: {lat: 53.1959, lon: 50.1002}},
  {id: 6, name: 'Екатеринбург', region: 'Свердловская область', point: {lat: 56.8389, lon: 60.6057}},
  {id: 7, name: 'Новосибирск', region: 'Новосибирская область', point: {lat: 55.0302, lon: 82.9204}},
  {id: 8, name: 'Ульяновск', region: 'Ульяновская область', point: {lat: 54.3142, lon: 48.4031}},
];

const round = (degrees: number) => Math.round(degrees * 1e6) / 1e6;

/** Houses stand along the line between the two ends: odd numbers on one side, even ones on the other. */
const street = (
  name: string,
  district: string,
  from: readonly [lat: number, lon: number],
  to: readonly [lat: number, lon: number],
  houses: number,
): Street => ({
  name,
  district,
  buildings: Array.from({length: houses}, (_, index) => {
    const along = index / Math.max(houses - 1, 1);
    const aside = index % 2 === 0 ? 0.00014 : -0.00014;
    return {
      number: index % 9 === 8 ? `${index + 1}к1` : String(index + 1),
      point: {
        lat: round(from[0] + (to[0] - from[0]) * along + aside),
        lon: round(from[1] + (to[1] - from[1]) * along + aside),
      },
    };
  }),
});

const streets: readonly Street[] = [
  street('улица Баумана', 'Вахитовский район', [55.7957, 49.1093], [55.7871, 49.1221], 82),
  street('улица Пушкина', 'Вахитовский район', [55.7877, 49.1228], [55.7946, 49.1296], 56),
  street('улица Карла Маркса', 'Вахитовский район', [55.7973, 49.1106], [55.7951, 49.1412], 76),
  street('Кремлёвская улица', 'Вахитовский район', [55.7964, 49.1102], [55.7906, 49.1213], 35),
  street('улица Бутлерова', 'Вахитовский район', [55.7872, 49.1236], [55.7914, 49.1417], 58),
  street('улица Вишневского', 'Вахитовский район', [55.7868, 49.1451], [55.7797, 49.1598], 61),
  street('улица Декабристов', 'Московский район', [55.8108, 49.1003], [55.8297, 49.0772], 205),
  street('проспект Ямашева', 'Ново-Савиновский район', [55.8263, 49.1046], [55.8291, 49.1553], 103),
  street('улица Чистопольская', 'Ново-Савиновский район', [55.8187, 49.1024], [55.8206, 49.1405], 88),
  street('проспект Победы', 'Советский район', [55.7462, 49.1827], [55.7834, 49.2321], 226),
  street('улица Николая Ершова', 'Советский район', [55.7935, 49.1468], [55.7948, 49.1862], 78),
  street('улица Рихарда Зорге', 'Приволжский район', [55.7593, 49.1772], [55.7415, 49.1848], 95),
  street('улица Гвардейская', 'Советский район', [55.7872, 49.1713], [55.7796, 49.1956], 61),
  street('Оренбургский тракт', 'Приволжский район', [55.7586, 49.1545], [55.7331, 49.1641], 138),
];

type RetailerSeed = Omit<Retailer, 'uuid' | 'id'>;

const retailerSeeds: readonly RetailerSeed[] = [
  {
    slug: 'telega',
    name: 'Телега',
    vertical: 'grocery',
    about: 'Большой супермаркет',
    emblem: 'shopping-cart',
    backgroundColor: '#1F7A4D',
    blackTheme: false,
    rating: 4.8,
    ratingsCount: 12480,
    minOrderAmount: 800,
    deliveryPrice: 149,
    freeDeliveryFrom: 2500,
    deliveryMinutes: [60, 90],
    pickup: true,
  },
  {
    slug: 'bodry-barsuk',
    name: 'Бодрый барсук',
    vertical: 'grocery',
    about: 'Продукты на каждый день',
    emblem: 'badger',
    backgroundColor: '#F2A33A',
    blackTheme: true,
    rating: 4.7,
    ratingsCount: 8312,
    minOrderAmount: 500,
    deliveryPrice: 99,
    freeDeliveryFrom: 1500,
    deliveryMinutes: [30, 45],
    pickup: true,
  },
  {
    slug: 'kapusta-i-ko',
    name: 'Капуста и Ко',
    vertical: 'grocery',
    about: 'Овощи и фрукты с фермы',
    emblem: 'leafy-green',
    backgroundColor: '#DDF0C8',
    blackTheme: true,
    rating: 4.9,
    ratingsCount: 2967,
    minOrderAmount: 700,
    deliveryPrice: 129,
    freeDeliveryFrom: 2000,
    deliveryMinutes: [45, 75],
    pickup: false,
  },
  {
    slug: 'plyuh',
    name: 'Рыбка Плюх',
    vertical: 'grocery',
    about: 'Рыба и морепродукты',
    emblem: 'fish',
    backgroundColor: '#1B4F8A',
    blackTheme: false,
    rating: 4.6,
    ratingsCount: 1204,
    minOrderAmount: 1000,
    deliveryPrice: 199,
    freeDeliveryFrom: 3000,
    deliveryMinutes: [60, 120],
    pickup: false,
  },
  {
    slug: 'meshok-i-mera',
    name: 'Мешок и Мера',
    vertical: 'grocery',
    about: 'Гипермаркет с оптовыми ценами',
    emblem: 'package',
    backgroundColor: '#C7362B',
    blackTheme: false,
    rating: 4.5,
    ratingsCount: 15873,
    minOrderAmount: 1500,
    deliveryPrice: 249,
    freeDeliveryFrom: 5000,
    deliveryMinutes: [90, 150],
    pickup: true,
  },
  {
    slug: 'myata-i-romashka',
    name: 'Мята и ромашка',
    vertical: 'pharm',
    about: 'Аптека рядом с домом',
    emblem: 'herb',
    backgroundColor: '#3FA7A0',
    blackTheme: false,
    rating: 4.8,
    ratingsCount: 5410,
    minOrderAmount: 300,
    deliveryPrice: 99,
    freeDeliveryFrom: 1500,
    deliveryMinutes: [30, 60],
    pickup: true,
  },
  {
    slug: 'hvost-truboy',
    name: 'Хвост трубой',
    vertical: 'zoo',
    about: 'Всё для питомцев',
    emblem: 'cat-face',
    backgroundColor: '#6C4AB6',
    blackTheme: false,
    rating: 4.9,
    ratingsCount: 3188,
    minOrderAmount: 500,
    deliveryPrice: 149,
    freeDeliveryFrom: 2000,
    deliveryMinutes: [45, 90],
    pickup: true,
  },
  {
    slug: 'pelmen-ivanych',
    name: 'Пельмень Иваныч',
    vertical: 'restaurant',
    about: 'Домашняя кухня',
    emblem: 'dumpling',
    backgroundColor: '#E9D8C3',
    blackTheme: true,
    rating: 4.8,
    ratingsCount: 4021,
    minOrderAmount: 600,
    deliveryPrice: 119,
    freeDeliveryFrom: 1500,
    deliveryMinutes: [35, 50],
    pickup: true,
  },
  {
    slug: 'tetushka-lapsha',
    name: 'Тётушка Лапша',
    vertical: 'restaurant',
    about: 'Супы и лапша вок',
    emblem: 'steaming-bowl',
    backgroundColor: '#D9482B',
    blackTheme: false,
    rating: 4.7,
    ratingsCount: 2755,
    minOrderAmount: 500,
    deliveryPrice: 99,
    freeDeliveryFrom: null,
    deliveryMinutes: [30, 45],
    pickup: true,
  },
  {
    slug: 'pech-da-sol',
    name: 'Печь да соль',
    vertical: 'restaurant',
    about: 'Пицца из дровяной печи',
    emblem: 'pizza',
    backgroundColor: '#2E2A27',
    blackTheme: false,
    rating: 4.6,
    ratingsCount: 6632,
    minOrderAmount: 700,
    deliveryPrice: 0,
    freeDeliveryFrom: null,
    deliveryMinutes: [40, 60],
    pickup: true,
  },
  {
    slug: 'dom-echpochmaka',
    name: 'Дом эчпочмака',
    vertical: 'restaurant',
    about: 'Татарская выпечка',
    emblem: 'pie',
    backgroundColor: '#0E7C5A',
    blackTheme: false,
    rating: 4.9,
    ratingsCount: 3940,
    minOrderAmount: 400,
    deliveryPrice: 89,
    freeDeliveryFrom: 1200,
    deliveryMinutes: [25, 40],
    pickup: true,
  },
  {
    slug: 'sladkaya-sova',
    name: 'Сладкая сова',
    vertical: 'restaurant',
    about: 'Кофе и десерты',
    emblem: 'owl',
    backgroundColor: '#F7C6D0',
    blackTheme: true,
    rating: 4.8,
    ratingsCount: 1876,
    minOrderAmount: 400,
    deliveryPrice: 99,
    freeDeliveryFrom: 1000,
    deliveryMinutes: [20, 35],
    pickup: true,
  },
];

const retailers: readonly Retailer[] = retailerSeeds.map((seed, index) => ({
  ...seed,
  id: index + 1,
  uuid: uuidOf(`retailer ${seed.slug}`),
}));

const openingHours: Record<Vertical, readonly [opensAt: string, closesAt: string]> = {
  grocery: ['08:00', '23:00'],
  pharm: ['08:00', '22:00'],
  zoo: ['09:00', '21:00'],
  restaurant: ['10:00', '23:30'],
};

const STORES_A_RETAILER = 3;

/** Each retailer has its stores in different streets, spread over the town. */
const stores: readonly Store[] = retailers.flatMap(({id, slug, vertical}, retailerIndex) =>
  Array.from({length: STORES_A_RETAILER}, (_, index) => {
    const home = streets[(retailerIndex + index * 5) % streets.length]!;
    const building = home.buildings[(retailerIndex * 7 + index * 11) % home.buildings.length]!;
    const [opensAt, closesAt] = openingHours[vertical];
    return {
      id: id * 100 + index + 1,
      uuid: uuidOf(`store ${slug} ${index + 1}`),
      retailerId: id,
      cityId: 1,
      street: home.name,
      building: building.number,
      point: building.point,
      opensAt,
      closesAt,
    };
  }),
);

/** A copy of its own for each caller: what features change in it is theirs alone. */
export const createWorld = (): World =>
  structuredClone({city: cities[0]!, cities, streets, retailers, stores});
