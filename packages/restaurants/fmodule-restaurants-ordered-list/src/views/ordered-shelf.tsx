import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ShelfHeader} from '@lmco/smodule-shelves/views';
import type {Restaurant} from '@lmco/utils-restaurants';
import {useMemo} from 'react';
import {View} from 'react-native';
import {orderedListModuleDefinitionId} from '../ids';
import type {Msg, SeenRestaurant} from '../messages';
import {
  makeNavigateToListPressMsg,
  makeRestaurantCardPressMsg,
  makeViewableShelfListItemsChangedMsg,
} from '../messages';
import type {OrderedShelfState} from '../selectors';
import {selectorOrderedShelf} from '../selectors';
import type {State} from '../state';
import {t} from '../texts';
import {OrderedShelfList} from './ordered-shelf-list';
import {OrderedShelfSkeleton} from './ordered-shelf-skeleton';

type Props = BoundProps<OrderedShelfState, Msg> & {
  /** Whether to reserve a place while the shelf is loading. */
  readonly showsSkeleton?: boolean;
};

/** Restaurants that the customer has ordered from. Hidden if there are none. */
const OrderedShelfView = ({state, dispatch, showsSkeleton = true}: Props) => {
  const {styles} = useStyles(stylesheet);
  const send = useMemo(
    () => ({
      press: ({id}: Restaurant) => dispatch(makeRestaurantCardPressMsg({id})),
      showAll: () => dispatch(makeNavigateToListPressMsg()),
      reportSeenCards: (seen: readonly SeenRestaurant[]) =>
        dispatch(makeViewableShelfListItemsChangedMsg(seen)),
    }),
    [dispatch],
  );
  if (state.isLoading) return showsSkeleton ? <OrderedShelfSkeleton /> : null;
  if (state.list.length === 0) return null;
  return (
    <View style={styles.shelf} testID="OrderedShelf">
      <ShelfHeader
        title={t('shelf.title')}
        onShowAll={state.isShowNavigationListButton ? send.showAll : undefined}
        testID="OrderedShelfHeader"
      />
      <OrderedShelfList
        data={state.list}
        isOlvaLoyaltyDisabled={state.isOlvaLoyaltyDisabled}
        isShowNavigationListButton={state.isShowNavigationListButton}
        hasCustomBadges={!state.isWhiteBadgeRTEListEnabled}
        onCardPress={send.press}
        onNavigateToListPress={send.showAll}
        onViewableItemsChanged={send.reportSeenCards}
      />
    </View>
  );
};

/** Shows an instance that the screen has started and will end. */
export const OrderedShelf = connect<State, Msg, unknown, State, OrderedShelfState, Props>(
  orderedListModuleDefinitionId,
  OrderedShelfView,
  selectorOrderedShelf,
);
export const OrderedShelfConnect = OrderedShelf;

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  shelf: {
    marginBottom: paddings.x4,
    paddingVertical: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
