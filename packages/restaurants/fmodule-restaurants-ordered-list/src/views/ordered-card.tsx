import {RestaurantListCard, RestaurantListCardSmall} from '@lmco/fmodule-restaurants/views';
import type {Restaurant} from '@lmco/utils-restaurants';
import {memo, useMemo} from 'react';
import type {OrderedRestaurant} from '../server';
import {toRestaurant} from '../server';
import {t} from '../texts';
import {SHELF_COVER_HEIGHT} from './measures';

type Props = {
  readonly restaurant: OrderedRestaurant;
  readonly isSmall?: boolean;
  readonly isOlvaLoyaltyDisabled: boolean;
  readonly hasCustomBadges: boolean;
  readonly onPress: (restaurant: Restaurant) => void;
};

/** The same card as in all lists of restaurants. */
export const OrderedCard = memo(({restaurant, isSmall = false, ...props}: Props) => {
  const item = useMemo(() => toRestaurant(restaurant), [restaurant]);
  const Card = isSmall ? RestaurantListCardSmall : RestaurantListCard;
  return (
    <Card
      {...props}
      item={item}
      coverHeight={isSmall ? SHELF_COVER_HEIGHT : undefined}
      rarorodeBadgeText={t('common.rarorodeBadgeText')}
      testID={`OrderedRestaurant.${item.id}`}
    />
  );
});
