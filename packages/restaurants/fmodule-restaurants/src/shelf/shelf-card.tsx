import {EShopSelectionSource} from '@lmco/smodule-analytics';
import type {Restaurant, RestaurantsRatingMap} from '@lmco/utils-restaurants';
import {memo, useCallback} from 'react';
import type {Msg} from '../list/messages';
import {makeSelectRestaurant} from '../list/messages';
import {t} from '../list/texts';
import {RestaurantListCardSmall} from '../list/views/restaurant-card';

type Props = {
  readonly item: Restaurant;
  readonly restaurantsRating: RestaurantsRatingMap | null;
  readonly isOlvaLoyaltyDisabled: boolean;
  readonly dispatch: (message: Msg) => void;
  /** Called before the restaurant opens. */
  readonly handleRestSelectFromShelf?: (() => void) | undefined;
};

export const RestaurantShelfCard = memo((props: Props) => {
  const {item, restaurantsRating, isOlvaLoyaltyDisabled, dispatch, handleRestSelectFromShelf} = props;
  const open = useCallback(() => {
    handleRestSelectFromShelf?.();
    dispatch(makeSelectRestaurant({restaurant: item, source: EShopSelectionSource.FromShelf}));
  }, [item, dispatch, handleRestSelectFromShelf]);
  return (
    <RestaurantListCardSmall
      item={item}
      restaurantsRating={restaurantsRating}
      isOlvaLoyaltyDisabled={isOlvaLoyaltyDisabled}
      rarorodeBadgeText={t('rarorodeBadgeText')}
      onPress={open}
    />
  );
});
