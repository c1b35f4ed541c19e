import type {Restaurant} from '@lmco/utils-restaurants';
import type {SeenRestaurant} from './messages';
import type {RowsConfig} from './selectors';

export const SectionRestaurantsListType = {
  RESTAURANTS: 'restaurants',
  ADS_BANNERS_CAROUSEL: 'ads_banners_carousel',
  GOALS_BANNER: 'goals_banner',
} as const;

/** Keys of the rows above the restaurants. */
export type RowKey =
  | 'fastFilters'
  | 'disabledBySurgeNotification'
  | 'barsBanner'
  | 'restaurantsSelectionList'
  | 'goalsBannersCarousel'
  | 'orderedList'
  | 'foundRestaurantInfo'
  | 'businessLunch'
  | 'waiting';

export type CardRow<Item = Restaurant> = {
  readonly type: typeof SectionRestaurantsListType.RESTAURANTS;
  readonly data: Item;
};
export type ListRow<Item = Restaurant> = RowKey | CardRow<Item> | 'referralBanner';

const isShownKey = <Key extends RowKey>(key: Key | false): key is Key => key !== false;

type HeaderRowsConfig = Pick<
  RowsConfig,
  | 'isShowDisabledBySurgeNotification'
  | 'isShowRestaurantsSelections'
  | 'isShowOrderedList'
  | 'isShowBusinessLunch'
> & {readonly isShowStadiumBanner?: boolean};

export const buildRestaurantsListDataBeforeCards = ({
  isShowStadiumBanner = false,
  ...config
}: HeaderRowsConfig): readonly RowKey[] =>
  (
    [
      'fastFilters',
      config.isShowDisabledBySurgeNotification && 'disabledBySurgeNotification',
      isShowStadiumBanner && 'barsBanner',
      config.isShowRestaurantsSelections && 'restaurantsSelectionList',
      'goalsBannersCarousel',
      config.isShowOrderedList && 'orderedList',
      'foundRestaurantInfo',
      config.isShowBusinessLunch && 'businessLunch',
    ] as const
  ).filter(isShownKey);

type AllRowsConfig = HeaderRowsConfig & {
  readonly isShowUnavailableEmpty: boolean;
  readonly hasReferalBanner?: boolean;
};

export const buildRestaurantsListData = <Card>(
  cards: readonly Card[],
  {isShowUnavailableEmpty, hasReferalBanner = false, ...config}: AllRowsConfig,
): readonly (RowKey | Card | 'referralBanner')[] =>
  isShowUnavailableEmpty
    ? []
    : [
        ...buildRestaurantsListDataBeforeCards(config),
        ...cards,
        ...(hasReferalBanner ? (['referralBanner'] as const) : []),
      ];

// Cards of a horizontal row.

export type RestaurantListItem<Item = Restaurant> = {readonly type: 'item'; readonly data: Item};

export const mapToRestaurantListItem = <Item>(data: Item): RestaurantListItem<Item> => ({type: 'item', data});

type RowWithKey = {readonly type: string; readonly data?: {readonly id: string}};

export const restaurantsListKeyExtractor = (item: RowWithKey, index: number): string => {
  if (item.type === 'banner') return 'banner';
  return item.type === 'skeleton' ? String(index) : (item.data?.id ?? String(index));
};

// Rows that have become visible. Each restaurant and each selection is reported once.

type Viewable<Item> = {
  readonly item: Item;
  readonly index?: number | null;
  readonly isViewable: boolean;
};
export type ViewabilityChange<Item> = {readonly changed: readonly Viewable<Item>[]};

const isCard = (row: ListRow): row is CardRow =>
  typeof row === 'object' && row.type === SectionRestaurantsListType.RESTAURANTS;

export const getNotRenderedShops = (
  {changed}: ViewabilityChange<ListRow>,
  reportedIds: readonly string[],
  rowsBefore = 0,
): {
  readonly notRenderedShops: readonly SeenRestaurant[];
  readonly notRenderedShopsIds: readonly string[];
} => {
  const notRenderedShops = changed.flatMap(({item, index, isViewable}) =>
    isViewable && isCard(item) && !reportedIds.includes(item.data.id)
      ? [{item: item.data, position: typeof index === 'number' ? index + 1 - rowsBefore : null}]
      : [],
  );
  return {notRenderedShops, notRenderedShopsIds: notRenderedShops.map(({item}) => item.id)};
};

export const getNotRenderedSelectionListItems = <Item extends {readonly id: string}>(
  {changed}: ViewabilityChange<Item>,
  reportedIds: readonly string[],
) => {
  const notRenderedSelectionListItems = changed
    .filter(({item, isViewable}) => isViewable && !reportedIds.includes(item.id))
    .map(({item}) => item);
  return {
    notRenderedSelectionListItems,
    notRenderedSelectionListItemsIds: notRenderedSelectionListItems.map(({id}) => id),
  };
};
