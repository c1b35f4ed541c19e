import {timestampOf, townTime} from '../time';
import type {Cart} from './carts';
import {type Checkout, goodsTotalsOf, linesOf, methodOf} from './checkouts';
import {pickupStoresIn} from './pickup';
import {onColour, pictureOf, picturePath} from './pictures';
import {findRetailer, retailers} from './retailers';
import {seededBetween} from './seeded-random';
import type {Shelves} from './shelves';
import type {Retailer, Store, Vertical} from './shop-model';
import {findStore} from './stores';
import {type Point, town} from './town';

export interface PromoCode {
  id: string;
  /** In upper case. Customers can also type it in lower case. */
  code: string;
  title: string;
  /** Describes which products it applies to. */
  where: string;
  verticals: readonly Vertical[];
  /** The slug of a retailer, if only that one accepts it. */
  shop?: string;
  method?: 'by_courier' | 'pickup';
  /** A sum in kopecks, or per cent of the goods. */
  gives: {sum: number} | {percent: number};
  /** In kopecks. */
  minOrder: number;
  /** Days after the start of the local service. 0 is the first day. */
  endsIn: number;
  isForFirstOrder?: boolean;
  /** Only for the first order that a company pays for. */
  isForCompany?: boolean;
  /** Whether the maximum number of uses has been reached. */
  isSpent?: boolean;
  /** Whether it is missing in the customer's list of promo codes, because it is offered elsewhere. */
  isUnlisted?: boolean;
  /** Whether only customers who have earned it can use it. */
  isGift?: boolean;
}

const EVERYWHERE: readonly Vertical[] = ['grocery', 'pharm', 'zoo', 'restaurant'];

/** The app offers it for one hour. */
export const quickCode: PromoCode = {
  id: '106',
  code: 'ЧАС150',
  title: '−150\u00a0₽ на\u00a0заказ от\u00a01\u00a0200\u00a0₽',
  where: 'Все магазины и рестораны',
  verticals: EVERYWHERE,
  gives: {sum: 150_00},
  minOrder: 1200_00,
  endsIn: 365,
  isUnlisted: true,
};

/** Rewards for last month's crown: the code, its discount and the minimum order, in roubles. */
const CROWN_GIFTS = [
  ['ИСКРА100', 100, 1000],
  ['СИЯЙ200', 200, 1500],
  ['КОРОНА300', 300, 2000],
] as const;

/** Rewards for goals: the code, its discount and the minimum order, in roubles. */
const GOAL_GIFTS = [
  ['ЦЕЛЬ300', 300, 1000],
  ['ШАГ150', 150, 800],
  ['УЖИН250', 250, 1000],
] as const;

/** Rewards for tasks of brands: the code, its discount and the minimum order, in roubles. */
const BRAND_GIFTS = [
  ['ЛИСА100', 100, 700],
  ['ЛИСА250', 250, 1500],
] as const;

/** The reward for a good score in the game. */
export const GAME_CODE = 'УЖИН150';

/** Rewards for invited friends, one for each friend who has ordered. */
export const FRIEND_REWARD_CODES = ['СПАСИБО1', 'СПАСИБО2', 'СПАСИБО3', 'СПАСИБО4', 'СПАСИБО5'] as const;

export const promoCodes: readonly PromoCode[] = [
  quickCode,
  {
    id: '101',
    code: 'ПЕРВЫЙ300',
    title: '−300 ₽ на первый заказ',
    where: '«Капуста и Ко»',
    verticals: ['grocery'],
    shop: 'kapusta-i-ko',
    method: 'by_courier',
    gives: {sum: 300_00},
    minOrder: 1500_00,
    endsIn: 0,
    isForFirstOrder: true,
  },
  {
    id: '102',
    code: 'ЗИМА15',
    title: '−15% на продукты',
    where: 'Все магазины',
    verticals: ['grocery'],
    gives: {percent: 15},
    minOrder: 2000_00,
    endsIn: 3,
  },
  {
    id: '103',
    code: 'ЗИМА200',
    title: '−200 ₽ на заказ',
    where: 'Все магазины и рестораны',
    verticals: EVERYWHERE,
    gives: {sum: 200_00},
    minOrder: 1000_00,
    endsIn: 20,
  },
  {
    id: '104',
    code: 'АПТЕКА150',
    title: '−150 ₽ в аптеке',
    where: '«Мята и ромашка»',
    verticals: ['pharm'],
    shop: 'myata-i-romashka',
    method: 'pickup',
    gives: {sum: 150_00},
    minOrder: 700_00,
    endsIn: 12,
  },
  {
    id: '105',
    code: 'ЛЕТО500',
    title: '−500 ₽ на продукты',
    where: 'Все магазины',
    verticals: ['grocery'],
    gives: {sum: 500_00},
    minOrder: 1000_00,
    endsIn: 60,
    isSpent: true,
  },
  {
    // Promised to new customers in ads.
    id: '108',
    code: 'PRIVET',
    title: '−250 ₽ на первый заказ',
    where: 'Все магазины и рестораны',
    verticals: EVERYWHERE,
    gives: {sum: 250_00},
    minOrder: 1000_00,
    endsIn: 365,
    isForFirstOrder: true,
    isUnlisted: true,
  },
  {
    // For customers who add their first company.
    id: '4201',
    code: 'ОФИС300',
    title: '−300\u00a0₽ на\u00a0первый заказ компании',
    where: 'Все магазины',
    verticals: ['grocery'],
    gives: {sum: 300_00},
    minOrder: 1500_00,
    endsIn: 365,
    isForCompany: true,
    isUnlisted: true,
  },
  {
    id: '107',
    code: 'ВИТАМИН100',
    title: '−100 ₽ на продукты',
    where: 'Все магазины',
    verticals: ['grocery'],
    gives: {sum: 100_00},
    minOrder: 1000_00,
    endsIn: 365,
    isUnlisted: true,
  },
  {
    id: '471',
    code: GAME_CODE,
    title: '−150 ₽ за игру',
    where: 'Все магазины и рестораны',
    verticals: EVERYWHERE,
    gives: {sum: 150_00},
    minOrder: 1000_00,
    endsIn: 30,
    isGift: true,
  },
  ...CROWN_GIFTS.map(
    ([code, sum, minOrder], index): PromoCode => ({
      id: `${301 + index}`,
      code,
      title: `−${sum} ₽ за корону`,
      where: 'Все магазины и рестораны',
      verticals: EVERYWHERE,
      gives: {sum: sum * 100},
      minOrder: minOrder * 100,
      endsIn: 30,
      isGift: true,
    }),
  ),
  ...GOAL_GIFTS.map(
    ([code, sum, minOrder], index): PromoCode => ({
      id: `${401 + index}`,
      code,
      title: `−${sum} ₽ за цель`,
      where: 'Все магазины и рестораны',
      verticals: EVERYWHERE,
      gives: {sum: sum * 100},
      minOrder: minOrder * 100,
      endsIn: 60,
      isGift: true,
    }),
  ),
  ...BRAND_GIFTS.map(
    ([code, sum, minOrder], index): PromoCode => ({
      id: `${451 + index}`,
      code,
      title: `−${sum} ₽ от «Медового лиса»`,
      where: 'Все магазины',
      verticals: ['grocery'],
      gives: {sum: sum * 100},
      minOrder: minOrder * 100,
      endsIn: 60,
      isGift: true,
    }),
  ),
  {
    // Shown above the sponsored products of a tea maker.
    id: '461',
    code: 'САМОВАР150',
    title: '−150\u00a0₽ от\u00a0«Тихого самовара»',
    where: 'Все магазины',
    verticals: ['grocery'],
    gives: {sum: 150_00},
    minOrder: 1000_00,
    endsIn: 60,
    isUnlisted: true,
  },
  ...FRIEND_REWARD_CODES.map(
    (code, index): PromoCode => ({
      id: `${201 + index}`,
      code,
      title: '−300 ₽ за друга',
      where: 'Все магазины',
      verticals: ['grocery'],
      gives: {sum: 300_00},
      minOrder: 1500_00,
      endsIn: 30 + index,
      isGift: true,
    }),
  ),
];

/** One store's part of an order, with the price of its goods in kopecks. */
export interface PromoPart {
  store: Store;
  sum: number;
  method: 'by_courier' | 'pickup';
  isOfCompany?: boolean;
}

/** Returns the parts of an order in the checkout. */
export const promoPartsOf = (
  cart: Cart,
  {storeIds, company}: Pick<Checkout, 'storeIds' | 'company'>,
  shelves: Shelves,
): readonly PromoPart[] =>
  storeIds.flatMap(id => {
    const store = findStore(id);
    const {sum} = goodsTotalsOf(linesOf(cart, id), shelves);
    return store && sum > 0 ? {store, sum, method: methodOf(cart, id), isOfCompany: company !== null} : [];
  });

/** Earlier orders of a customer, as far as they matter for promo codes. */
export interface PromoHistory {
  hasOrdered: boolean;
  /** Whether the company that pays has ordered before. */
  hasCompanyOrdered?: boolean;
  /** Promo codes of orders that weren't cancelled. */
  used: ReadonlySet<string>;
  /** Promo codes that only this customer can use. */
  gifts?: ReadonlySet<string>;
}

export interface PromoRefusal {
  type: string;
  humanMessage: string;
}

const roubles = (kopecks: number) => `${Math.ceil(kopecks / 100).toLocaleString('ru')}\u00a0₽`;

const isForRetailer = ({shop, verticals}: PromoCode, {slug, vertical}: Retailer) =>
  shop === undefined ? verticals.includes(vertical) : shop === slug;

const isForPayer = ({isForCompany}: PromoCode, parts: readonly PromoPart[]) =>
  !isForCompany || parts.some(({isOfCompany}) => isOfCompany);

const sumOf = (parts: readonly PromoPart[]) => parts.reduce((all, {sum}) => all + sum, 0);

const verticalNames: Readonly<Record<Vertical, {id: string; name: string; picture: string}>> = {
  grocery: {id: 'grocery', name: 'Продукты', picture: '🧺'},
  restaurant: {id: 'restaurant', name: 'Рестораны', picture: '🍕'},
  pharm: {id: 'pharm', name: 'Аптеки', picture: '💊'},
  zoo: {id: 'zoo', name: 'Зоотовары', picture: '🐶'},
};

const METHODS = {by_courier: 'Доставка', pickup: 'Самовывоз'} as const;

const ALL_SHOPS = {id: 'all', name: 'Все покупки', picture: '🎁'};

const categoryOf = ({verticals}: PromoCode) =>
  verticals.length === 1 ? verticalNames[verticals[0]!] : ALL_SHOPS;

/** All promo codes. Their dates count from the first day of the local service. */
export const createPromoCodes = ({now}: {now: () => number}) => {
  const firstDay = townTime(now()).date;
  const endOf = ({endsIn}: PromoCode) => timestampOf(firstDay, '23:59', endsIn);
  const isOver = (promo: PromoCode) => now() > endOf(promo);
  /** The promo codes for invited friends, one for each customer who invites. */
  const invitations = new Map<string, PromoCode>();
  const find = (typedCode: string): PromoCode | undefined => {
    const wanted = typedCode.trim().toUpperCase();
    return promoCodes.find(({code}) => code === wanted) ?? invitations.get(wanted);
  };

  const customerRefusalOf = (
    promo: PromoCode,
    {hasOrdered, hasCompanyOrdered, used, gifts}: PromoHistory,
  ): PromoRefusal | undefined => {
    if (promo.isGift && !gifts?.has(promo.code))
      return {type: 'promotion_other_customer', humanMessage: 'Этот промокод подарили не\u00a0вам'};
    if (promo.isSpent || isOver(promo))
      return {type: 'promotion_ended', humanMessage: 'Этот промокод уже не\u00a0работает'};
    if (used.has(promo.code))
      return {type: 'promotion_used', humanMessage: 'Вы уже использовали этот промокод'};
    return (promo.isForFirstOrder && hasOrdered) || (promo.isForCompany && hasCompanyOrdered)
      ? {type: 'promotion_first_order', humanMessage: 'Промокод работает только на\u00a0первый заказ'}
      : undefined;
  };

  return {
    find,
    findById: (wanted: string) => [...promoCodes, ...invitations.values()].find(({id}) => id === wanted),
    /** Returns the promo code that the customer's friends use for their first order. */
    invitationOf(accountId: string): PromoCode {
      const number = Math.floor(seededBetween(`friends of ${accountId}`, 10_000, 100_000));
      const code = `ДРУГ${number}`;
      const invitation = invitations.get(code) ?? {
        id: `friend-${number}`,
        code,
        title: '−500 ₽ на первый заказ',
        where: 'Все магазины и рестораны',
        verticals: EVERYWHERE,
        gives: {sum: 500_00},
        minOrder: 1500_00,
        endsIn: 365,
        isForFirstOrder: true,
      };
      invitations.set(code, invitation);
      return invitation;
    },
    customerRefusalOf,
    /** Returns why an order can't use the promo code, or `undefined` if it can. */
    refusalFor(
      promo: PromoCode,
      parts: readonly PromoPart[],
      history: PromoHistory,
    ): PromoRefusal | undefined {
      const refusal = customerRefusalOf(promo, history);
      if (refusal) return refusal;
      if (!isForPayer(promo, parts))
        return {
          type: 'promotion_for_company',
          humanMessage: 'Код действует, когда платит компания. Выберите её\u00a0плательщиком',
        };
      const ofShop = parts.filter(({store}) => isForRetailer(promo, findRetailer(store.retailerId)!));
      if (ofShop.length === 0) {
        const shop = retailers.find(({slug}) => slug === promo.shop)?.name;
        const kinds = promo.verticals.map(vertical => verticalNames[vertical].name.toLowerCase()).join(', ');
        const humanMessage = `Код действует только на\u00a0заказы ${shop ? `из\u00a0«${shop}»` : `из\u00a0раздела «${kinds}»`}`;
        return {type: 'promotion_other_shop', humanMessage};
      }
      const fitting = ofShop.filter(({method}) => promo.method === undefined || promo.method === method);
      if (fitting.length === 0)
        return {
          type: 'promotion_other_method',
          humanMessage: `Код действует только на\u00a0${promo.method === 'pickup' ? 'самовывоз' : 'доставку'}`,
        };
      const missing = promo.minOrder - sumOf(fitting);
      return missing > 0
        ? {
            type: 'promotion_min_order',
            humanMessage: `Нужен заказ от\u00a0${roubles(promo.minOrder)}. Не\u00a0хватает ${roubles(missing)}`,
          }
        : undefined;
    },
    /**
     * Returns the discount on each store's part in kopecks. It is empty if the order no longer meets the
     * conditions.
     */
    sharesOf(code: string | null, parts: readonly PromoPart[]): ReadonlyMap<number, number> {
      const promo = code === null ? undefined : find(code);
      if (!promo || isOver(promo) || !isForPayer(promo, parts)) return new Map();
      const fitting = parts.filter(
        ({store, method}) =>
          isForRetailer(promo, findRetailer(store.retailerId)!) &&
          (promo.method === undefined || promo.method === method),
      );
      const sum = sumOf(fitting);
      if (sum === 0 || sum < promo.minOrder) return new Map();
      const {gives} = promo;
      // Discounts are in whole roubles.
      let left = 'sum' in gives ? gives.sum : Math.floor((sum * gives.percent) / 10_000) * 100;
      const shares = fitting.map(({store, sum: ofPart}) => {
        const share = Math.min(left, ofPart);
        left -= share;
        return [store.id, share] as const;
      });
      return new Map(shares.filter(([, share]) => share > 0));
    },
    /** Returns the promo codes that a customer can use, the soonest to expire first. */
    offeredTo: (history: PromoHistory, retailer?: Retailer): readonly PromoCode[] =>
      promoCodes
        .filter(
          promo =>
            !promo.isUnlisted &&
            !customerRefusalOf(promo, history) &&
            (!retailer || isForRetailer(promo, retailer)),
        )
        .toSorted((one, other) => one.endsIn - other.endsIn),
    verticals: Object.values(verticalNames).map(({id, name}) => ({id, name})),
    /** In the format of an order. */
    orderPromotionOf: (typedCode: string): {value: string; description: string} => {
      const {code, title} = find(typedCode)!;
      return {value: code, description: title};
    },
    /**
     * In the format of the app. If the promo code is for pickup only, it links to the nearest store with
     * pickup.
     */
    promoCodeResponseOf(promo: PromoCode, service: string, near: Point = town.center) {
      const {id, code, title, where, verticals, shop, method, minOrder} = promo;
      const retailer = retailers.find(({slug}) => slug === shop);
      const category = categoryOf(promo);
      const [pickup] = method === 'pickup' ? pickupStoresIn({near, retailerId: retailer?.id}) : [];
      const deliveryType = method ? METHODS[method] : 'Доставка и самовывоз';
      return {
        id,
        title,
        description: `${where}, от\u00a0${roubles(minOrder)}`,
        category: {
          id: category.id,
          name: category.name,
          iconUrl: service + picturePath(pictureOf(category.picture), 'emblem', 120),
        },
        verticals: verticals.map(vertical => {
          const {id: verticalId, name} = verticalNames[vertical];
          return {id: verticalId, name};
        }),
        deliveryType,
        legalUrl: `${service}/promo-codes/${id}/terms`,
        promocode: code,
        conditions: [
          promo.isForCompany
            ? 'Только первый заказ компании'
            : promo.isForFirstOrder
              ? 'Только первый заказ'
              : 'Один раз для\u00a0каждого',
          'Считаем товары, без\u00a0доставки и\u00a0сборов',
        ],
        ...(retailer && {
          deeplinkUrl: `lumeco://retailer/${retailer.id}${pickup ? `?pickup=${pickup.id}` : ''}`,
          logo: {
            url: service + picturePath(onColour(retailer.emblem, retailer.backgroundColor), 'emblem', 120),
            backgroundColor: retailer.backgroundColor,
          },
        }),
        endsAt: new Date(endOf(promo)).toISOString(),
      };
    },
  };
};
