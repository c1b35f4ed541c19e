import {ShelfRow} from '@lmco/dsgn-sstm/views';
import type {Restaurant} from '@lmco/utils-restaurants';
import {memo, useCallback} from 'react';
import type {SeenRestaurant} from '../messages';
import type {OrderedRow} from '../rows';
import {OrderedCard} from './ordered-card';
import {ViewAllButton} from './view-all-button';

type Props = {
  readonly data: readonly OrderedRow[];
  readonly isOlvaLoyaltyDisabled: boolean;
  readonly hasCustomBadges: boolean;
  readonly isShowNavigationListButton: boolean;
  readonly onCardPress: (restaurant: Restaurant) => void;
  readonly onNavigateToListPress: () => void;
  /** Called whenever more cards have become visible, with all that have been visible so far. */
  readonly onViewableItemsChanged: (seen: readonly SeenRestaurant[]) => void;
};

const getKey = (row: OrderedRow): string => (row.type === 'item' ? row.data.id : row.type);

/** The cards of the shelf, side by side. */
export const OrderedShelfList = memo((props: Props) => {
  const {data, isOlvaLoyaltyDisabled, hasCustomBadges, onCardPress, onViewableItemsChanged} = props;
  const reportSeenCards = useCallback(
    (count: number) =>
      onViewableItemsChanged(
        data.slice(0, count).flatMap((row, index) => (row.type === 'item' ? [{id: row.data.id, index}] : [])),
      ),
    [data, onViewableItemsChanged],
  );
  return (
    <ShelfRow
      data={data}
      initialCount={3}
      inset={0}
      keyExtractor={getKey}
      renderItem={row =>
        row.type === 'item' && (
          <OrderedCard
            isSmall
            restaurant={row.data}
            isOlvaLoyaltyDisabled={isOlvaLoyaltyDisabled}
            hasCustomBadges={hasCustomBadges}
            onPress={onCardPress}
          />
        )
      }
      footer={props.isShowNavigationListButton && <ViewAllButton onPress={props.onNavigateToListPress} />}
      onSeen={reportSeenCards}
      testID="OrderedShelfList"
    />
  );
});
