import {lateComponent} from '@lmco/core-runtime/views';
import type {ShelfOffers} from '@lmco/fmodule-restaurants/views';
import type {Store} from '@lmco/smodule-stores';
import {CustomBadge, StoreCard} from '@lmco/smodule-stores/views';
import {memo, type ReactNode, type RefObject, useCallback, useEffect, useRef, useState} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {useShelvesPage} from './page-context';
import {ShelfBlock} from './shelf-block';
import type {ShelfProps} from './shelf-props';
import {DEFAULT_SHELF_ITEMS_AMOUNT, StoresRow} from './stores-shelf';
import {useSelectStore} from './use-select-store';
import {useShowAll} from './use-show-all';

// Loaded late: it contains the code of the list of restaurants, which isn't needed before the cards are
// drawn.
const RestaurantOffers = lateComponent(
  async () => (await import('@lmco/fmodule-restaurants/views')).RestaurantOffers,
);

const COVER_HEIGHT = 120;

const NO_BONUSES = '0%';

const describeBonuses = ({maxOlvaloyaltySpendPercent: percent}: Store) =>
  percent && percent !== NO_BONUSES ? t('withBonuses', {percent}) : undefined;

const NO_OFFERS: ShelfOffers = new Map();

/** Offers load later and are placed below the bonuses, so that no badge moves. */
const CardBadges = ({
  bonuses,
  offers,
}: {
  readonly bonuses: string | undefined;
  readonly offers: ReactNode;
}) => (
  <View style={{gap: 4}}>
    {bonuses ? <CustomBadge text={bonuses} /> : null}
    {offers}
  </View>
);

type ShowAllSource = keyof ReturnType<typeof useShowAll>;

type CarouselProps = ShelfProps & {
  /** A ref, so that a new function doesn't re-render the cards. */
  readonly onSelect: RefObject<(store: Store) => void>;
  readonly onShowAll: (source: ShowAllSource) => void;
  /** Called when the customer has looked through the whole row. */
  readonly onEndReached: () => void;
  readonly isOlvaLoyaltyDisabled: boolean;
};

/** Shows the restaurants that the page already knows. The restaurants module adds their offers later. */
const RestaurantsCarousel = (props: CarouselProps) => {
  const {shelf, stores, markAsVisible, onSeen, onSelect, onShowAll, onEndReached, testID} = props;
  const {isOlvaLoyaltyDisabled, instanceId} = props;
  const [offers, setOffers] = useState(NO_OFFERS);
  useEffect(markAsVisible, [markAsVisible]);
  const select = useCallback((store: Store) => onSelect.current(store), [onSelect]);
  const lastCount = Math.min(stores.length, DEFAULT_SHELF_ITEMS_AMOUNT);
  const hasReportedFirst = useRef(false);
  const reportSeenCount = (count: number) => {
    onSeen(count);
    // If all cards fit the screen, the first call already includes the last one. The customer hasn't looked
    // through the row yet.
    if (hasReportedFirst.current && count === lastCount) onEndReached();
    hasReportedFirst.current = true;
  };
  return (
    <ShelfBlock title={shelf.title} onShowAll={() => onShowAll('byArrow')} testID={testID}>
      <StoresRow
        title={shelf.title}
        stores={stores}
        renderStore={store => (
          <StoreCard
            store={store}
            cardType="small"
            badges={
              <CardBadges
                bonuses={isOlvaLoyaltyDisabled ? undefined : describeBonuses(store)}
                offers={offers.get(store.id)?.badges}
              />
            }
            spokenNotes={offers.get(store.id)?.spokenNotes}
            onPress={select}
          />
        )}
        pictureHeight={COVER_HEIGHT}
        onShowAll={() => onShowAll('byButton')}
        onSeen={reportSeenCount}
      />
      {instanceId ? (
        <RestaurantOffers
          instanceID={instanceId}
          isOlvaLoyaltyDisabled={isOlvaLoyaltyDisabled}
          onChange={setOffers}
        />
      ) : null}
    </ShelfBlock>
  );
};

/** Restaurants. Customers who look through all of them and open none may be asked why. */
export const RTEShelf = memo((props: ShelfProps) => {
  const {shelf, stores} = props;
  const {isOlvaLoyaltyAvailable, feedback} = useShelvesPage();
  const showAll = useShowAll(shelf);
  const select = useSelectStore(shelf, stores);
  const onSelect = useRef(select);
  onSelect.current = store => {
    feedback.restaurantSelect();
    select(store);
  };
  return (
    <RestaurantsCarousel
      {...props}
      isOlvaLoyaltyDisabled={!isOlvaLoyaltyAvailable}
      onSelect={onSelect}
      onShowAll={source => {
        feedback.restaurantListSelect();
        showAll[source]();
      }}
      onEndReached={() => {
        if (!feedback.hasVisited()) feedback.restaurantsShelfEndReachedWithoutVisit();
      }}
    />
  );
});
