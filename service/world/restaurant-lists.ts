/*
 * Picks the restaurants for the list screen and offers the filters, kitchens and selections that
 * go with it. Everything that depends on the address starts from `restaurantsAt`, which joins each
 * store with its retailer and largest discount. The same `fits` functions decide whether a filter
 * or selection is offered and whether a restaurant stays in the narrowed list, so an offered
 * filter has at least one match on its own. Ids of kitchens and selections are computed from their
 * codes and compared with those in the request, so `uuidOf` must give the same id for the same
 * code.
 */
import {pluralNoun} from '../../packages/core/core-utils/src/texts';
import type {RestaurantsListDTO} from '../../packages/restaurants/utils-restaurants/src/server';
import {uuidOf} from '../ids';
import {onColour, pictureOf, picturePath} from './pictures';
import {bestDiscountOf, isDeliveryFree, type RestaurantQuery} from './restaurant-answers';
import {kitchens} from './restaurants';
import {findRetailer} from './retailers';
import type {Retailer, Store} from './shop-model';
import {storesInList} from './store-lists';

interface Listed {
  retailer: Retailer;
  /** The largest discount, in per cent. */
  discount: number;
}

/**
 * The code and value together identify a filter, since several can share a code, as the delivery
 * times do.
 */
interface Filter {
  code: string;
  value: number | boolean;
  title: string;
  /** Its name among the filter chips above the list. If missing, it has no chip. */
  chipTitle?: string;
  fits: (listed: Listed) => boolean;
}

interface FilterGroup {
  type: string;
  title: string;
  /**
   * Besides being sent to the app, this decides how `listRestaurants` combines the chosen filters
   * of the group.
   */
  isMulti: boolean;
  items: readonly Filter[];
}

const HOUR_MINUTES = 60;
/**
 * Takes the upper end of the promised time. A retailer without delivery counts as infinitely slow,
 * so it fails each "up to" filter.
 */
const longestWait = ({retailer}: Listed) => retailer.delivery?.minutes[1] ?? Number.POSITIVE_INFINITY;

/**
 * The ranges overlap: a longest wait of 40 minutes fits 45 and 60, but not 30. Only 45 gets a
 * chip, the others appear just in the full list of filters.
 */
const deliveredWithin = (minutes: number): Filter => ({
  code: 'delivery_minutes_lte',
  value: minutes,
  title: `До ${minutes} минут`,
  ...(minutes === 45 ? {chipTitle: 'До 45 минут'} : {}),
  fits: listed => longestWait(listed) <= minutes,
});

const filterGroups: readonly FilterGroup[] = [
  {
    type: 'delivery_time',
    title: 'Время доставки',
    isMulti: false,
    items: [
      ...[30, 45, HOUR_MINUTES].map(deliveredWithin),
      {
        code: 'delivery_minutes_gte',
        value: HOUR_MINUTES,
        title: 'Больше часа',
        // Strictly more, so that a wait of exactly 60 minutes belongs to the filter for up to an
        // hour and not to both.
        fits: listed => longestWait(listed) > HOUR_MINUTES,
      },
    ],
  },
  {
    type: 'promos',
    title: 'Акции',
    isMulti: true,
    items: [
      {
        code: 'discount',
        value: true,
        title: 'Скидки',
        chipTitle: 'Акции',
        fits: ({discount}) => discount > 0,
      },
      {
        code: 'free_delivery',
        value: true,
        title: 'Бесплатная доставка',
        chipTitle: 'Бесплатная доставка',
        fits: ({retailer}) => isDeliveryFree(retailer),
      },
    ],
  },
  {
    type: 'rating',
    title: 'Рейтинг',
    isMulti: false,
    items: [
      {
        code: 'rating_gte',
        value: 4.8,
        title: 'От 4,8',
        chipTitle: 'Высокий рейтинг',
        // Compares the plain rating, without the minimum number of reviews that `ratingAnswerOf`
        // applies. Exactly 4.8 counts.
        fits: ({retailer}) => retailer.rating >= 4.8,
      },
    ],
  },
];

/**
 * The id comes from the code, so changing a code makes the earlier id unknown. The name can change
 * freely.
 */
interface Selection {
  code: string;
  name: string;
  description: string;
  picture: string;
  color: string;
  isDark: boolean;
  /** The advertiser, if the selection is paid for. */
  advertiser?: {id: string; name: string};
  /**
   * Gets only the retailer, so a selection can't depend on discounts the way a filter can.
   */
  fits: (retailer: Retailer) => boolean;
}

/** Selections by the editors. */
const selections: readonly Selection[] = [
  {
    code: 'soon',
    name: 'Быстрее, чем готовить',
    description: 'Приедут раньше, чем закипит вода для макарон.',
    picture: '🛵🍟',
    color: '#D9482B',
    isDark: true,
    // Without delivery times an hour is assumed, which is over the limit of 40, so such a retailer
    // is left out.
    fits: ({delivery}) => (delivery?.minutes[1] ?? HOUR_MINUTES) <= 40,
  },
  {
    code: 'morning',
    name: 'Завтрак в постель',
    description: 'Блины, каши и кофе. Вставать не обязательно.',
    picture: '🥞☕',
    color: '#F9DC8B',
    isDark: false,
    advertiser: {id: 'kofe-obzharka', name: 'ИП Громов К. Л.'},
    fits: ({labels}) => labels.includes('breakfast') || labels.includes('coffee'),
  },
  {
    code: 'loved',
    name: 'Гости хвалят',
    description:
      'Рейтинг 4,8 и\u00a0выше. Как мы считаем оценки, рассказали в\u00a0[правилах](legal/reviews).',
    picture: '⭐🍰',
    color: '#2F4858',
    isDark: true,
    fits: ({rating}) => rating >= 4.8,
  },
  {
    code: 'far-away',
    name: 'Вокруг света',
    description: 'От Тбилиси до\u00a0Ханоя, не\u00a0выходя из\u00a0дома.',
    picture: '🍜🌏',
    color: '#CFE8B4',
    isDark: false,
    fits: ({labels}) => labels.some(label => ['asian', 'georgian', 'indian', 'mexican'].includes(label)),
  },
];

/**
 * The prefix differs from that of the kitchens, so a selection and a kitchen with the same code
 * don't share a seed.
 */
const idOf = ({code}: Selection) => uuidOf(`restaurants ${code}`);
const findSelection = (id: string) => selections.find(selection => idOf(selection) === id);

export const kitchenUuid = (code: string) => uuidOf(`kitchen ${code}`);

/**
 * A missing field doesn't narrow the list. An empty array is different: it counts as given and
 * matches no restaurant.
 */
export interface RestaurantListQuery extends RestaurantQuery {
  retailerId?: number | undefined;
  labelUuids?: readonly string[] | undefined;
  selectionIds?: readonly string[] | undefined;
  /** Other parameters of the request. Those with the name of a filter narrow the list. */
  narrowing?: Readonly<Record<string, unknown>>;
}

/** Returns the restaurants that deliver to this address, the soonest first and closed ones last. */
const restaurantsAt = (restaurantQuery: RestaurantQuery) =>
  storesInList({...restaurantQuery, method: 'by_courier', codes: ['readyFood']}).map(store => ({
    store,
    retailer: findRetailer(store.retailerId)!,
    discount: bestDiscountOf(restaurantQuery.shelves.offers(store.id)),
  }));

/**
 * Compares as text, because a value from a URL is a string: "45" matches 45 and "true" matches
 * true. A missing parameter becomes "undefined", which equals no filter value.
 */
const isChosen = ({code, value}: Filter, narrowing: Readonly<Record<string, unknown>>) =>
  String(narrowing[code]) === String(value);

/**
 * A restaurant must pass all the conditions: retailer, kitchens, selections and each filter group.
 * Within the kitchens and within the selections, one match is enough. Filtering keeps the order of
 * `restaurantsAt`.
 */
export const listRestaurants = (restaurantQuery: RestaurantListQuery): readonly Store[] => {
  const {retailerId, labelUuids, selectionIds, narrowing = {}} = restaurantQuery;
  // Groups without a chosen filter must be dropped here. Otherwise `some` on their empty items
  // would be false and the whole list would come out empty.
  const chosen = filterGroups
    .map(({items, isMulti}) => ({isMulti, items: items.filter(item => isChosen(item, narrowing))}))
    .filter(({items}) => items.length > 0);
  // An unknown id becomes `undefined` and fits nothing, so a request with only unknown ids gets an
  // empty list, not the full one.
  const wanted = selectionIds?.map(findSelection);
  return restaurantsAt(restaurantQuery)
    .filter(
      one =>
        [undefined, one.retailer.id].includes(retailerId) &&
        (!labelUuids || one.retailer.labels.some(code => labelUuids.includes(kitchenUuid(code)))) &&
        (!wanted || wanted.some(selection => selection?.fits(one.retailer))) &&
        // All chosen promotions must match. Of the delivery times, one is enough, so "within an hour" and
        // "longer" together mean any time.
        chosen.every(({items, isMulti}) =>
          isMulti ? items.every(({fits}) => fits(one)) : items.some(({fits}) => fits(one)),
        ),
    )
    .map(({store}) => store);
};

const formatPlaces = (amount: number) =>
  `${amount} ${pluralNoun({amount, one: 'место', few: 'места', many: 'мест'})}`;

/**
 * The codes are those of the kitchens. A kitchen that is in no group here is still sent among all
 * labels, but in none of the groups.
 */
const labelGroups = [
  {
    title: 'Блюда',
    items: ['noodles', 'pizza', 'burgers', 'sushi', 'wraps', 'grill', 'desserts', 'bakery', 'coffee'],
  },
  {title: 'Кухни', items: ['russian', 'tatar', 'georgian', 'uzbek', 'italian', 'asian', 'indian', 'mexican']},
  {title: 'Под настроение', items: ['breakfast', 'healthy']},
];

/** Returns the filters for the list, without those that match nothing. */
export const filtersAt = (
  restaurantQuery: RestaurantQuery,
): Pick<RestaurantsListDTO, 'filters' | 'fastFilters' | 'labelGroups' | 'allRestaurantLabels'> => {
  // Uses all restaurants at the address, whatever is already chosen, so the offered filters don't
  // disappear while the customer picks some.
  const all = restaurantsAt(restaurantQuery);
  // Copies each group instead of changing it, because `filterGroups` is shared by all requests.
  const offered = filterGroups
    .map(group => ({...group, items: group.items.filter(({fits}) => all.some(fits))}))
    .filter(({items}) => items.length > 0);
  const labels = kitchens.flatMap(({code, title, picture}) => {
    // Counts restaurants at this address only, so the same kitchen can have another number
    // elsewhere.
    const count = all.filter(({retailer}) => retailer.labels.includes(code)).length;
    if (count === 0) return [];
    const iconUrl = restaurantQuery.service + picturePath(pictureOf(picture), 'tile', 240);
    return [{uuid: kitchenUuid(code), title, subtitle: formatPlaces(count), icon: picture, code, iconUrl}];
  });
  // Filled from the kitchens that have a restaurant here. The groups keep only these codes, and a
  // group left with none is dropped.
  const codes = new Set<string>(labels.map(({code}) => code));
  return {
    filters: offered.map(({type, title, isMulti, items}) => ({
      type,
      title,
      isMulti,
      items: items.map(({code, value, title}) => ({code, value, title})),
    })),
    fastFilters: offered.flatMap(({items}) =>
      items.flatMap(({code, value, chipTitle}) => (chipTitle ? [{code, value, title: chipTitle}] : [])),
    ),
    labelGroups: {
      items: labelGroups
        .map(({title, items}) => ({title, items: items.filter(code => codes.has(code))}))
        .filter(({items}) => items.length > 0),
      // The filter for delivery times comes right after the one for dishes.
      filterPositions: [1],
    },
    allRestaurantLabels: labels,
  };
};

/** Returns only selections with restaurants that deliver to this address. */
export const selectionsAt = (restaurantQuery: RestaurantQuery) => {
  const all = restaurantsAt(restaurantQuery);
  return selections
    .filter(({fits}) => all.some(({retailer}) => fits(retailer)))
    .map(selection => {
      const id = idOf(selection);
      // Without an advertiser, spreading `undefined` adds nothing, so the three advertising fields
      // are absent rather than empty.
      const {advertiser} = selection;
      return {
        id,
        uuid: id,
        name: selection.name,
        previewImage: pictureFor(selection, restaurantQuery.service, 'whole'),
        ...(advertiser && {
          advertiserName: advertiser.name,
          erid: `2Vt${id.slice(0, 8)}`,
          advertisingLink: `${restaurantQuery.service}/advertisers/${advertiser.id}`,
        }),
      };
    });
};

/**
 * The size follows from the layout: 800 for the cover on the selection's own screen, 480 for the
 * preview in the list.
 */
const pictureFor = ({picture, color}: Selection, service: string, layout: 'whole' | 'cover') =>
  service + picturePath(onColour(picture, color), layout, layout === 'cover' ? 800 : 480);

/**
 * Looks only at the id, not at the address, so it also answers for a selection that `selectionsAt`
 * leaves out.
 */
export const selectionOf = (id: string, service: string) => {
  const selection = findSelection(id);
  if (!selection) return undefined;
  // Links in descriptions are relative, and the base URL is put in below: `](legal/reviews)`
  // becomes `](` plus the service, `/site/` and `legal/reviews`. `replace` with a string changes
  // only the first match, so a description can have one link at most.
  const {name, description, isDark} = selection;
  return {
    id,
    uuid: id,
    name,
    description: description.replace('](', `](${service}/site/`),
    detailsImage: pictureFor(selection, service, 'cover'),
    whiteStatusBar: isDark,
  };
};
