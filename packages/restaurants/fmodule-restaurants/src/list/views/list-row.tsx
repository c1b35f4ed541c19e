import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import type {DishDTO, Restaurant, RestaurantsRatingMap} from '@lmco/utils-restaurants';
import {isPausedRestaurant} from '@lmco/utils-restaurants';
import {memo, useCallback} from 'react';
import {View} from 'react-native';
import type {PopularProducts} from '../state';
import {t} from '../texts';
import {DishesRow, DishesSkeleton} from './dishes-row';
import {RestaurantListCard} from './restaurant-card';
import {RestaurantCardSkeleton} from './skeletons';

type Props = {
  readonly item: Restaurant;
  readonly restaurantsRating: RestaurantsRatingMap | null;
  readonly isOlvaLoyaltyDisabled: boolean;
  readonly hasCustomBadges: boolean;
  readonly products: PopularProducts | undefined;
  /** The first and the last row have the rounded corners of the card around all rows. */
  readonly isFirst: boolean;
  readonly isLast: boolean;
  readonly onPress: (restaurant: Restaurant) => void;
  readonly onDishPress: (restaurant: Restaurant, dishId: string | number) => void;
  readonly onSwipeHintShown?: (() => void) | undefined;
};

/**
 * A restaurant with its popular dishes. Memoised, because the list renders all rows again after every change.
 */
export const ListRow = memo((props: Props) => {
  const {item, products, isFirst, isLast, onPress, onDishPress, onSwipeHintShown, ...card} = props;
  const {styles} = useStyles(stylesheet, {isFirst, isLast});
  const open = useCallback(() => onPress(item), [onPress, item]);
  const openDish = useCallback(({id}: DishDTO) => onDishPress(item, id), [onDishPress, item]);
  return (
    <View style={styles.row}>
      <View style={styles.card}>
        <RestaurantListCard
          {...card}
          item={item}
          rarorodeBadgeText={t('rarorodeBadgeText')}
          onPress={onPress}
          testID={`RestaurantListCard.${item.id}`}
        />
      </View>
      {isPausedRestaurant(item) ? null : (
        <View style={styles.dishes}>
          <DishesRow
            name={item.retailer.name}
            products={products}
            onPress={openDish}
            onShowAll={open}
            onSwipeHintShown={onSwipeHintShown}
          />
        </View>
      )}
    </View>
  );
});

/** Skeletons of two restaurants. */
export const SkeletonRows = memo(({isFirst}: Pick<Props, 'isFirst'>) => {
  const {styles} = useStyles(stylesheet, {isFirst, isLast: false});
  return SKELETON_PLACES.map(place => (
    <View key={place} style={place === 0 ? styles.row : styles.next}>
      <View style={[styles.card, styles.waiting]}>
        <RestaurantCardSkeleton />
      </View>
      <View style={styles.dishes}>
        <DishesSkeleton />
      </View>
    </View>
  ));
});

const SKELETON_PLACES = [0, 1];

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  row: {
    paddingBottom: 28,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {
      isFirst: {
        true: {
          paddingTop: paddings.x8,
          borderTopLeftRadius: roundings.x10,
          borderTopRightRadius: roundings.x10,
        },
      },
      isLast: {
        true: {
          paddingBottom: paddings.x10,
          borderBottomLeftRadius: roundings.x10,
          borderBottomRightRadius: roundings.x10,
        },
      },
    },
  },
  next: {paddingBottom: 28, backgroundColor: colors.surface.surfacePrimary},
  card: {marginHorizontal: paddings.x8},
  // The texts of a real card are higher by this, so the dishes appear where their skeletons were.
  waiting: {paddingBottom: 13},
  dishes: {marginTop: paddings.x6},
}));
