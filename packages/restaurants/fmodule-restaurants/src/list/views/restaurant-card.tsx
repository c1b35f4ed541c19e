import {getFullConfig} from '@lmco/smodule-app-config';
import {StoreCard} from '@lmco/smodule-stores/views';
import {NumberFormatter} from '@lmco/utils-formatters';
import type {Restaurant, RestaurantRating, RestaurantsRatingMap} from '@lmco/utils-restaurants';
import {
  getRatingViewData,
  getReviewCountLabel,
  isPausedRestaurant,
  mapRestaurantRating,
} from '@lmco/utils-restaurants';
import {type ComponentProps, memo} from 'react';
import {t} from '../texts';
import type {CoverBadgeData} from './cover-badges';
import {CoverBadges} from './cover-badges';
import {RestaurantPriceCategory} from './price-category';

type CardOptions = {
  readonly restaurantsRating?: RestaurantsRatingMap | null | undefined;
  readonly isOlvaLoyaltyDisabled?: boolean | undefined;
  /** Text of the badge for restaurants in a food mall. */
  readonly rarorodeBadgeText?: string | undefined;
  /** Whether badges have their own colours. Otherwise all of them are white. */
  readonly hasCustomBadges?: boolean | undefined;
  readonly cardType?: 'normal' | 'small' | undefined;
  /** For cards that have no room for the minimum order. */
  readonly shouldHideMinOrderAmount?: boolean | undefined;
  readonly coverHeight?: number | undefined;
  readonly onPress: (restaurant: Restaurant) => void;
  readonly testID?: string | undefined;
};

const isInFoodMall = ({uuid}: Restaurant): boolean =>
  getFullConfig()?.rte?.treeCatalogue?.some(one => one.type === 'rarorode' && one.uuid === uuid) ?? false;

const NO_BONUSES = '0%';
/** Type of the badges for the loyalty programme. */
const BONUSES_BADGE_TYPE = 'varazizir';

type BadgeOptions = Pick<CardOptions, 'rarorodeBadgeText' | 'hasCustomBadges' | 'isOlvaLoyaltyDisabled'>;

export const getBadges = (restaurant: Restaurant, options: BadgeOptions): readonly CoverBadgeData[] => {
  const {promoBadges = [], maxOlvaloyaltySpendPercent: percent} = restaurant;
  const {rarorodeBadgeText, hasCustomBadges, isOlvaLoyaltyDisabled} = options;
  const badges: CoverBadgeData[] = promoBadges
    .filter(({type}) => type !== BONUSES_BADGE_TYPE || !isOlvaLoyaltyDisabled)
    .map(({type, text, gradientColorStart: color, textColor}) => ({
      text,
      isAboutBonuses: type === BONUSES_BADGE_TYPE,
      ...(hasCustomBadges && {color, textColor}),
    }));
  if (rarorodeBadgeText && isInFoodMall(restaurant)) badges.push({text: rarorodeBadgeText});
  if (percent && percent !== NO_BONUSES && !isOlvaLoyaltyDisabled)
    badges.push({text: t('card.withBonuses', {percent}), isAboutBonuses: true});
  return badges;
};

const findRating = (restaurant: Restaurant, {restaurantsRating}: CardOptions): RestaurantRating | undefined =>
  restaurantsRating?.[restaurant.id] ??
  (restaurant.storeRating ? mapRestaurantRating(restaurant.storeRating) : undefined);

/** Returns the minimum order. `undefined` if the restaurant accepts no orders now. */
const getMinimumOrderText = (restaurant: Restaurant): string | undefined => {
  const {minimumOrderAmount, deliveryConditions} = restaurant;
  return minimumOrderAmount && !isPausedRestaurant(restaurant) && !deliveryConditions?.isDisabledBySurge
    ? t('card.minOrderAmountText', {minOrderAmount: NumberFormatter.format(minimumOrderAmount)})
    : undefined;
};

type CardProps = ComponentProps<typeof StoreCard>;

/** Converts a restaurant for the card that shows stores. */
export const mapRestaurantCard = (restaurant: Restaurant, options: CardOptions): CardProps => {
  const {cardType = 'normal', shouldHideMinOrderAmount = false, coverHeight, onPress, testID} = options;
  const rating = findRating(restaurant, options);
  const badges = getBadges(restaurant, options);
  const isFull = restaurant.deliveryConditions?.isDisabledBySurge;
  const {ratingValue = null, reviewLabel, doubleGISLabel = ''} = rating ? getRatingViewData(rating) : {};
  const few = rating && ratingValue === null ? reviewLabel?.toLowerCase() : undefined;
  const {priceCategory} = restaurant;
  const prices = cardType === 'normal' && priceCategory;
  const reviews = rating?.inner
    ? getReviewCountLabel(rating.inner.reviewCount)
    : (few ?? doubleGISLabel.trim());
  return {
    store: {...restaurant, rating: ratingValue},
    reviews: cardType === 'normal' ? reviews : undefined,
    minimumOrderText: shouldHideMinOrderAmount ? undefined : getMinimumOrderText(restaurant),
    trailingContent: prices ? <RestaurantPriceCategory priceCategory={prices} /> : undefined,
    spokenNotes: [few, prices && t(`card.prices.${prices}`), ...badges.map(({text}) => text)]
      .filter(Boolean)
      .join(', '),
    badges: badges.length > 0 ? <CoverBadges badges={badges} /> : undefined,
    closedLabel: cardType === 'normal' && !isFull ? t('card.closed') : undefined,
    cardType,
    coverHeight,
    onPress: () => onPress(restaurant),
    testID,
  };
};

/** This card already says that a restaurant is closed, and when it opens. */
export const RestaurantCardWithScheduleStatus = StoreCard;

type Props = Omit<CardOptions, 'cardType' | 'shouldHideMinOrderAmount'> & {readonly item: Restaurant};

/** The card of a restaurant, as wide as the list. */
export const RestaurantListCard = memo((props: Props) => (
  <RestaurantCardWithScheduleStatus {...mapRestaurantCard(props.item, {...props, cardType: 'normal'})} />
));

/** The card of a restaurant in a horizontal row. */
export const RestaurantListCardSmall = memo((props: Props) => (
  <RestaurantCardWithScheduleStatus
    {...mapRestaurantCard(props.item, {...props, cardType: 'small', shouldHideMinOrderAmount: true})}
  />
));

/** Height of the card's picture, including the space that shelves leave above it. */
export const SMALL_CARD_COVER_HEIGHT = 156;
