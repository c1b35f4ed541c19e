import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {PageBlock, ShelfRow} from '@lmco/dsgn-sstm/views';
import type {Restaurant} from '@lmco/utils-restaurants';
import {useEffect} from 'react';
import {moduleDefinitionId} from '../ids';
import {INITIAL_SHELF_RESTAURANTS} from '../list/constants';
import type {Msg} from '../list/messages';
import type {PublicState} from '../list/state';
import {RestaurantSmallCardSkeleton} from '../list/views/skeletons';
import type {RestaurantsShelvesState} from './selector';
import {selectorRestaurantsShelves} from './selector';
import {RestaurantShelfCard} from './shelf-card';

type Props = BoundProps<RestaurantsShelvesState, Msg> & {
  readonly title: string;
  readonly shelfCode: string;
  readonly onShowAll?: (() => void) | undefined;
  readonly isShowAllIconHidden?: boolean | undefined;
  /** Called when there is something to show, because only then the screen counts the shelf as seen. */
  readonly markAsVisible?: (() => void) | undefined;
  readonly handleRestSelectFromShelf?: (() => void) | undefined;
};

const getKey = ({id}: Restaurant): string => id;
const SKELETON_KEYS = ['first', 'second', 'third'];

export const RestaurantsShelvesView = (props: Props) => {
  const {state, dispatch, title, shelfCode, markAsVisible, handleRestSelectFromShelf} = props;
  const {restaurants, restaurantsRating, isLoading, flags} = state;
  const isShown = restaurants.length > 0;
  useEffect(() => {
    if (isShown) markAsVisible?.();
  }, [isShown, markAsVisible]);
  if (!isShown && !isLoading) return null;
  return (
    <PageBlock
      isShelf
      title={title}
      onMorePress={props.isShowAllIconHidden ? undefined : props.onShowAll}
      testID={`RestaurantsShelf.${shelfCode}`}
    >
      {isLoading ? (
        <ShelfRow
          data={SKELETON_KEYS}
          keyExtractor={String}
          renderItem={() => <RestaurantSmallCardSkeleton />}
        />
      ) : (
        <ShelfRow
          data={restaurants.slice(0, INITIAL_SHELF_RESTAURANTS)}
          keyExtractor={getKey}
          renderItem={item => (
            <RestaurantShelfCard
              item={item}
              restaurantsRating={restaurantsRating}
              isOlvaLoyaltyDisabled={flags.isOlvaLoyaltyDisabled}
              dispatch={dispatch}
              handleRestSelectFromShelf={handleRestSelectFromShelf}
            />
          )}
        />
      )}
    </PageBlock>
  );
};

/** A row of restaurants on another page, which has started their list and will end it. */
export const RestaurantsShelves = connect<unknown, Msg, unknown, PublicState, RestaurantsShelvesState, Props>(
  moduleDefinitionId,
  RestaurantsShelvesView,
  selectorRestaurantsShelves,
);
