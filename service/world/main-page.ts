/*
 * Builds the app's main screen for one address and moment: stores, store categories, delivery
 * methods and an ordered list of shelves. `mainPageAt` ranks the shops and restaurants that
 * deliver here, narrows the shops to the open ones, and takes from those a list of discounted
 * offers. The banner and discount shelves both read that list and rely on its order, the largest
 * discount first. Helpers with nothing to show return an empty array, which is spread into the
 * screen, so their shelf disappears. Store answers are kept for one call, because ranking,
 * collections and the final list share them.
 */
import {pluralNoun} from '../../packages/core/core-utils/src/texts';
import type {ShelfBanner, ShelfCategory, ShelfDTO} from '../../packages/home/smodule-shelves/src/server';
import type {StoreDTO} from '../../packages/shops/smodule-stores/src/server';
import {uuidOf} from '../ids';
import type {Offer} from './assortment';
import {deliversLunches} from './business-lunch';
import {collectionBlocksOf} from './collections';
import {areRestaurantsOverloaded} from './delivery-terms';
import {type DepartmentKey, departments} from './goods';
import {isOpen} from './opening-hours';
import {PERSONAL_SHELF} from './personal-products';
import {pickupStoresIn} from './pickup';
import {pictureOf, picturePath, withoutBackground} from './pictures';
import type {PlacedShipment} from './placed-order';
import {productAnswerOf} from './products';
import {PROMOTIONS_SHELF} from './promotion-banners';
import {appearanceOf, findRetailer} from './retailers';
import type {Shelves} from './shelves';
import type {Store} from './shop-model';
import {storeLabels} from './shops';
import {storeAnswerOf} from './store-answers';
import {storesInList} from './store-lists';
import {findStore} from './stores';
import type {Point} from './town';

interface MainPageQuery {
  near: Point;
  /**
   * Opening hours, store lists and delivery answers are all judged at this one moment, so the
   * parts of a screen agree with each other.
   */
  now: number;
  /** Base URL of the local service, for pictures. */
  service: string;
  shelves: Shelves;
  /** Whether there are personal recommendations for this customer. */
  isPersonal?: boolean;
  /** The customer's delivered orders, the newest first. */
  deliveredShipments?: readonly Pick<PlacedShipment, 'number' | 'storeId' | 'lines'>[];
}

/**
 * Paths are appended without a separator, so the slashes at the end are needed.
 */
const APP = 'lumeco://';

/** Banners for the discounts of a store, by department. */
const themes: readonly {
  /**
   * A product of any of these departments counts towards the banner. The first key also becomes
   * part of the banner's id, so changing the order changes the id.
   */
  departments: readonly DepartmentKey[];
  title: string;
  emojis: string;
  ground: string;
}[] = [
  {departments: ['produce'], title: 'Ягодная неделя', emojis: '🍓🫐', ground: '#F9D7DC'},
  {departments: ['cheese', 'dairy'], title: 'Сырная неделя', emojis: '🧀🥛', ground: '#FCE8B8'},
  {departments: ['fish'], title: 'Рыбный день', emojis: '🦐🍋', ground: '#D3E8F7'},
  {departments: ['bread', 'sweets'], title: 'К чаю', emojis: '🍰☕', ground: '#F3E0CF'},
  {departments: ['pets'], title: 'Любимым хвостам', emojis: '🐱🐟', ground: '#E3DBF6'},
  {departments: ['household'], title: 'Чистый дом', emojis: '🧴🫧', ground: '#D5EEF3'},
  {departments: ['children'], title: 'Для малышей', emojis: '🧸🍼', ground: '#FFE6C9'},
  {departments: ['beauty'], title: 'Забота о себе', emojis: '🌸🧴', ground: '#F8DCE8'},
];
/**
 * Applied after each store is limited to one banner. The express banner is added later and doesn't
 * count.
 */
const THEMES_SHOWN = 3;
/** A banner needs at least this many discounted products. */
const MIN_DISCOUNTED = 4;

/** The most popular departments. */
const popular: readonly {department: DepartmentKey; emoji: string}[] = [
  {department: 'produce', emoji: '🥦'},
  {department: 'dairy', emoji: '🥛'},
  {department: 'bread', emoji: '🥐'},
  {department: 'meat', emoji: '🥩'},
  {department: 'ready', emoji: '🍲'},
  {department: 'sweets', emoji: '🍩'},
  {department: 'drinks', emoji: '🧃'},
  {department: 'household', emoji: '🧴'},
  {department: 'children', emoji: '🧸'},
  {department: 'pets', emoji: '🐶'},
];

/**
 * The limit is for food and other products together, so other products only fill the places that
 * food leaves.
 */
const MAX_DISCOUNTED = 16;

/**
 * A price of 75 instead of 100 gives 0.25. Without an old price the share is 0, which also avoids
 * a division by zero.
 */
const discountShareOf = ({price, oldPrice}: Offer) => (oldPrice ? 1 - price / oldPrice : 0);

/**
 * Sorts in descending order. Equal discounts keep their previous order, because sorting is stable.
 */
const compareDiscounts = (one: Offer, other: Offer) => discountShareOf(other) - discountShareOf(one);

const isOfferedToEveryone = ({goods, left}: Offer) => goods.restriction === null && left > 0;

/**
 * The id must belong to a known store: the result is read without a check, so an unknown id
 * throws.
 */
const retailerIdOf = (storeId: number) => findStore(storeId)!.retailerId;

const retailerOf = ({retailerId}: Pick<Store, 'retailerId'>) => findRetailer(retailerId)!;

/** Returns discounted products of the open stores, the largest discounts first. */
export const findDiscounted = (open: readonly Store[], shelves: Shelves): readonly Offer[] =>
  open
    .flatMap(({id}) =>
      shelves.offers(id).filter(offer => offer.oldPrice !== null && isOfferedToEveryone(offer)),
    )
    .toSorted(compareDiscounts);

/** Alternates between stores, with the best remaining offer of each. The same product isn't shown twice. */
const alternateStores = (cheaper: readonly Offer[]): readonly Offer[] => {
  // Shared by all stores in the list. The offers arrive with the largest discount first, so the
  // one that is kept for a family is its cheapest relative to the old price, whichever store sells
  // it.
  const families = new Set<string>();
  // How many offers each store has placed so far. Offers of the stores A, A, A, B get the turns 0,
  // 1, 2, 0, and the stable sort by turn makes this A, B, A, A.
  const turns = new Map<number, number>();
  return cheaper
    .flatMap(offer => {
      // Repeated families are dropped before the turn is counted, so they don't push back the
      // store's next offer.
      if (families.has(offer.goods.family)) return [];
      families.add(offer.goods.family);
      const turn = turns.get(offer.storeId) ?? 0;
      turns.set(offer.storeId, turn + 1);
      return [{offer, turn}];
    })
    .toSorted((one, other) => one.turn - other.turn)
    .map(({offer}) => offer);
};

/** Food comes first, because everybody needs it. Its departments have the lowest ids. */
const isFood = ({goods}: Offer) => goods.departmentId < departments.alcohol.id;

/**
 * With 20 different food families the result is 16 foods and nothing else. With 10, up to 6 other
 * products follow. Repeated families are removed within each of the two groups.
 */
export const chooseDiscounted = (cheaper: readonly Offer[]): readonly Offer[] =>
  [
    ...alternateStores(cheaper.filter(isFood)),
    ...alternateStores(cheaper.filter(offer => !isFood(offer))),
  ].slice(0, MAX_DISCOUNTED);

/**
 * Expects offers sorted by discount. Each theme yields one banner at most, and then each store
 * keeps only its strongest theme.
 */
const discountBannersOf = (cheaper: readonly Offer[], service: string): readonly ShelfBanner[] => {
  // If one store leads a theme with 40% but has 3 fitting products, and another has 5 of them from
  // 30% down, the second store gets the banner and its text says 30%.
  const found = themes.flatMap(({departments: keys, title, emojis, ground}) => {
    const ids = keys.map(key => departments[key].id);
    const fitting = cheaper.filter(({goods}) => ids.includes(goods.departmentId));
    // The list is sorted, so the first match belongs to the store with the largest discount.
    const best = fitting.find(
      ({storeId}) => fitting.filter(offer => offer.storeId === storeId).length >= MIN_DISCOUNTED,
    );
    if (!best) return [];
    const {id, name} = retailerOf(best);
    const banner: ShelfBanner = {
      id: `week-${keys[0]}-${id}`,
      title,
      subtitle: `«${name}»:\nскидки до\u00a0${Math.floor(discountShareOf(best) * 100)}%`,
      image: service + picturePath(withoutBackground(emojis), 'banner', 480),
      backgroundColor: ground,
      link: `${APP}retailer/${id}`,
    };
    // The offer travels with its banner, because the steps below need its discount and store.
    return [{banner, best}];
  });
  // Filled while filtering: `add` returns the set, which is truthy, so a store passes the first
  // time only. Sorting has to come before this, or a store could keep a weaker theme. A theme that
  // loses its store here is dropped and doesn't move to another store.
  const shops = new Set<number>();
  return found
    .toSorted((one, other) => compareDiscounts(one.best, other.best))
    .filter(({best}) => !shops.has(best.storeId) && shops.add(best.storeId))
    .slice(0, THEMES_SHOWN)
    .map(({banner}) => banner);
};

/**
 * Looks only at the stores it is given, so there is no express banner while the express shops are
 * closed.
 */
const expressBannerOf = (open: readonly Store[], service: string): readonly ShelfBanner[] => {
  const fast = open.filter(store => retailerOf(store).delivery?.express);
  // Needed before the minimum below, which would be `Infinity` for an empty list and end up in the
  // title.
  if (fast.length === 0) return [];
  // Takes the second number of each store's range and keeps the smallest: 45 and 30 give 30. The
  // title therefore fits the fastest store, not all of them.
  const minutes = Math.min(...fast.map(store => retailerOf(store).delivery!.minutes[1]));
  return [
    {
      id: 'express',
      title: `За\u00a0${minutes}\u00a0минут`,
      subtitle: 'Привезём продукты\nиз\u00a0магазинов рядом',
      image: service + picturePath(withoutBackground('🛵🛍'), 'banner', 480),
      backgroundColor: '#DDF6E2',
      link: `${APP}retailer_selection/all/express`,
    },
  ];
};

/** Each department links to the store that has most of its products. */
const popularCategoriesOf = (
  shops: readonly Store[],
  {shelves, service}: MainPageQuery,
): readonly ShelfCategory[] =>
  popular.flatMap(({department, emoji}) => {
    const {id, name} = departments[department];
    // Department ids are looked up among the store's category ids. A store without the category
    // counts as 0.
    const countIn = (store: Store) =>
      shelves.categories(store.id).find(category => category.id === id)?.count ?? 0;
    // With equal counts the earlier store wins, so the ranking of the stores that are passed in
    // decides.
    const [best] = shops
      .map(store => ({store, count: countIn(store)}))
      .toSorted((one, other) => other.count - one.count);
    // Covers both cases: no stores at all, and no store with products of this department.
    if (!best?.count) return [];
    return [
      {
        id,
        title: name,
        image: service + picturePath(withoutBackground(emoji), 'bare', 240),
        backgroundColor: `#${pictureOf(emoji).ground}`,
        link: `${APP}retailer/${best.store.retailerId}/category/${id}`,
      },
    ];
  });

/** Returns a link to repeat the latest order from a store that takes orders now. */
const repeatBannerOf = (
  stores: readonly Store[],
  {deliveredShipments = [], service}: MainPageQuery,
): readonly ShelfBanner[] => {
  // Compares retailers and not stores, because another store of the same retailer may serve this
  // address. The first match is the latest one only because the shipments are sorted. If the
  // newest order's retailer isn't available, an older order is offered.
  const last = deliveredShipments.find(({storeId}) =>
    stores.some(store => store.retailerId === retailerIdOf(storeId)),
  );
  if (!last) return [];
  const retailer = findRetailer(retailerIdOf(last.storeId))!;
  const {miniLogoImage, backgroundColor} = appearanceOf(retailer, service);
  // Counts the lines of the order, not the pieces in them.
  const amount = last.lines.length;
  const goods = pluralNoun({amount, one: 'товар', few: 'товара', many: 'товаров'});
  return [
    {
      id: 'repeat',
      title: 'Повторить заказ',
      subtitle: `${retailer.name}, ${amount}\u00a0${goods}`,
      image: miniLogoImage,
      backgroundColor,
      link: `${APP}repeat_shipment/${last.number}`,
    },
  ];
};

/**
 * Makes the shelf even if `data` is null, which is how shelves are sent whose content the app
 * requests separately. The uuid comes from the code alone, so codes must differ within a screen.
 */
const makeShelf = (uiType: string, code: string, title: string, data: unknown): ShelfDTO => ({
  uuid: uuidOf(`shelf ${code}`),
  code,
  title,
  uiType,
  data,
  additions: null,
});

/** Returns no shelf if it would be empty. */
const shelf = (uiType: string, code: string, title: string, data: readonly unknown[]): readonly ShelfDTO[] =>
  data.length > 0 ? [makeShelf(uiType, code, title, data)] : [];

/**
 * Shelves refer to stores by uuid. The full answers are sent once, in the `stores` of the screen.
 */
const uuids = (stores: readonly Store[]) => stores.map(({uuid}) => uuid);

/** Returns the main screen for an address and time. It is empty where nobody delivers. */
export const mainPageAt = (query: MainPageQuery) => {
  const {near, now, service} = query;
  // Sorting asks for the same store many times, and so does each label, so answers are calculated
  // once per store. The key is the store object itself. The map must not outlive this call,
  // because the answers depend on the address and time.
  const answers = new Map<Store, StoreDTO>();
  const answerOf = (store: Store) => {
    const answer = answers.get(store) ?? storeAnswerOf(store, {near, now, service, method: 'by_courier'});
    answers.set(store, answer);
    return answer;
  };
  // Holds retailers, so an order from one store also lifts the retailer's other stores. It is
  // empty if no shipments are given.
  const known = new Set(query.deliveredShipments?.map(({storeId}) => retailerIdOf(storeId)));
  // A closed shop takes orders for the next morning, but a closed restaurant takes none.
  const takesOrders = (store: Store) =>
    answerOf(store).onDemand || retailerOf(store).vertical !== 'restaurant';
  // Stores that take orders come first. Among them, the customer's own stores, then those that deliver at
  // once.
  const rank = (store: Store) =>
    4 * Number(takesOrders(store)) +
    2 * Number(known.has(store.retailerId)) +
    Number(answerOf(store).onDemand);
  // The weights never overlap: a known shop that delivers later gets 4 + 2 = 6 and precedes an
  // unknown one that delivers at once, with 4 + 1 = 5. A known restaurant that takes no orders
  // gets 2 and stays below both. Equal ranks keep the order of the store list.
  const storesInCategory = (code: string) =>
    storesInList({near, now, method: 'by_courier', codes: [code]}).toSorted(
      (one, other) => rank(other) - rank(one),
    );
  const shops = storesInCategory('shopsFilter');
  const restaurants = storesInCategory('readyFood');
  // Narrower than `takesOrders`: a closed shop stays on the shops shelf, but its discounts and
  // collections aren't shown.
  const open = shops.filter(store => isOpen(retailerOf(store).hours, now));
  const cheaper = findDiscounted(open, query.shelves);
  // A store may appear under several labels. Labels without stores are left out.
  const labels = storeLabels
    .map(label => ({...label, stores: storesInCategory(label.code)}))
    .filter(({stores}) => stores.length > 0);
  // Pickup is only offered where something is also delivered, since both uses below require
  // `isServed` too.
  const canCollect = pickupStoresIn({near}).length > 0;
  const collections = collectionBlocksOf(open, query.shelves, answerOf, service);
  // Shelves with null data can't be recognised as empty, so most of them are tied to this flag to
  // keep an unserved address blank.
  const isServed = shops.length + restaurants.length > 0;

  // The order of the array is the order of the shelves. When all shops are closed, `cheaper` is
  // empty and the discount shelf disappears, while the popular categories fall back to the closed
  // shops.
  return {
    stores: [...shops, ...restaurants].map(answerOf),
    labels,
    methods: isServed ? ['by_courier', ...(canCollect ? ['pickup'] : [])] : [],
    shelves: [
      ...(restaurants.length > 0 && areRestaurantsOverloaded(near)
        ? [
            makeShelf('tech_info', 'restaurants_full', 'Рестораны не\u00a0успевают', {
              subTitle: 'Новых заказов пока не\u00a0берут, а\u00a0магазины привезут как\u00a0обычно',
            }),
          ]
        : []),
      ...shelf('shop', 'shopsFilter', 'Магазины', uuids(shops)),
      ...shelf(
        'other',
        'repeat',
        'Повторить заказ',
        repeatBannerOf([...shops, ...restaurants].filter(takesOrders), query),
      ),
      // The app loads its products with another request.
      ...(query.isPersonal ? [makeShelf('personal_product', PERSONAL_SHELF, 'Вы часто берёте', null)] : []),
      ...shelf('banner_carousel', 'banners', 'Акции', [
        ...discountBannersOf(cheaper, service),
        ...expressBannerOf(open, service),
      ]),
      ...shelf('restaurant', 'readyFood', 'Рестораны', uuids(restaurants)),
      ...shelf(
        'popular_categories',
        'popular_categories',
        'Популярные категории',
        popularCategoriesOf(open.length > 0 ? open : shops, query),
      ),
      ...shelf(
        'sku_product',
        'discounts',
        'Скидки для вас',
        chooseDiscounted(cheaper).map(offer => productAnswerOf(offer, {service, now})),
      ),
      // The app loads the stories with another request.
      ...(isServed ? [makeShelf('stories', 'stories', 'Истории', null)] : []),
      // The app loads the promotions with another request.
      ...(isServed ? [makeShelf('promotions', PROMOTIONS_SHELF, 'Акции', null)] : []),
      // The app loads the prize draw with another request.
      ...(isServed ? [makeShelf('raffle_entry_point', 'raffle', 'Розыгрыш', null)] : []),
      ...(collections.length > 0
        ? [makeShelf('generic_shelf', 'rec_collections', 'Подборки', {blocks: collections})]
        : []),
      // The app loads the lunches with another request.
      ...(restaurants.some(store => deliversLunches(store, query))
        ? [makeShelf('business_lunch', 'business_lunch', 'Сеты', null)]
        : []),
      // The app loads the ads with another request.
      ...(isServed ? [makeShelf('ads', 'ads', 'Реклама', null)] : []),
      // The app loads the stores with another request.
      ...(isServed && canCollect ? [makeShelf('pickup', 'pickup', 'Самовывоз', null)] : []),
    ],
  };
};
