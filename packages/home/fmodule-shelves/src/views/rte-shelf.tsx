import type {Store} from '@lmco/smodule-stores';
import {StoreCard} from '@lmco/smodule-stores/views';
import {memo, type RefObject, useCallback, useEffect, useRef} from 'react';
import {t} from '../texts';
import {useShelvesPage} from './page-context';
import {ShelfBlock} from './shelf-block';
import type {ShelfProps} from './shelf-props';
import {DEFAULT_SHELF_ITEMS_AMOUNT, StoresRow} from './stores-shelf';
import {useSelectStore} from './use-select-store';
import {useShowAll} from './use-show-all';

const COVER_HEIGHT = 120;

const NO_BONUSES = '0%';

const describeBonuses = ({maxOlvaloyaltySpendPercent: percent}: Store) =>
  percent && percent !== NO_BONUSES ? t('withBonuses', {percent}) : undefined;

type ShowAllSource = keyof ReturnType<typeof useShowAll>;

type CarouselProps = ShelfProps & {
  /** Its latest function is called, so that no card is drawn again when that changes. */
  readonly onSelect: RefObject<(store: Store) => void>;
  readonly onShowAll: (source: ShowAllSource) => void;
  /** Somebody has looked through the whole row. */
  readonly onEndReached: () => void;
  readonly isOlvaLoyaltyDisabled: boolean;
};

/** Shows what the page knows of them already. Their own list is asked for by whoever opens it. */
const RestaurantsCarousel = (props: CarouselProps) => {
  const {shelf, stores, markAsVisible, onSeen, onSelect, onShowAll, onEndReached, testID} = props;
  const {isOlvaLoyaltyDisabled} = props;
  useEffect(markAsVisible, [markAsVisible]);
  const select = useCallback((store: Store) => onSelect.current(store), [onSelect]);
  const lastCount = Math.min(stores.length, DEFAULT_SHELF_ITEMS_AMOUNT);
  const hasBegun = useRef(false);
  const see = (count: number) => {
    onSeen(count);
    // A row that fits the screen has an end from the start: nobody has looked through it yet.
    if (hasBegun.current && count === lastCount) onEndReached();
    hasBegun.current = true;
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
            badge={isOlvaLoyaltyDisabled ? undefined : describeBonuses(store)}
            onPress={select}
          />
        )}
        pictureHeight={COVER_HEIGHT}
        onShowAll={() => onShowAll('byButton')}
        onSeen={see}
      />
    </ShelfBlock>
  );
};

/** Restaurants. Whoever has looked through them and opened none may be asked why. */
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
