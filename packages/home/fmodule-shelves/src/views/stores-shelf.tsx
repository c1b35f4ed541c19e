import {lateComponent} from '@lmco/core-runtime/views';
import {ShelfRow} from '@lmco/dsgn-sstm/views';
import type {Store} from '@lmco/smodule-stores';
import {calculateCardHeight, StoreTile} from '@lmco/smodule-stores/views';
import {Seen} from '@lmco/utils-views/views';
import {memo, type ReactNode, useEffect, useMemo} from 'react';
import {View} from 'react-native';
import {ShelfBlock} from './shelf-block';
import type {ShelfProps} from './shelf-props';
import {ShowAllTile} from './show-all-tile';
import {useSelectStore} from './use-select-store';
import {useShowAll} from './use-show-all';

export const DEFAULT_SHELF_ITEMS_AMOUNT = 8;

const getKey = ({id}: Store) => id;

type RowProps = Pick<ShelfProps, 'stores' | 'onSeen'> & {
  readonly title: string;
  readonly renderStore: (store: Store) => ReactNode;
  /** Height of a card's picture. */
  readonly pictureHeight: number;
  readonly onShowAll: () => void;
};

/** The first stores of a shelf, followed by a tile that opens the full list. */
export const StoresRow = ({title, stores, renderStore, pictureHeight, onShowAll, onSeen}: RowProps) => {
  const firstStores = useMemo(() => stores.slice(0, DEFAULT_SHELF_ITEMS_AMOUNT), [stores]);
  return (
    <ShelfRow
      data={firstStores}
      inset={0}
      keyExtractor={getKey}
      renderItem={renderStore}
      onSeen={onSeen}
      footer={
        stores.length > firstStores.length && (
          <ShowAllTile title={title} height={pictureHeight} onPress={onShowAll} />
        )
      }
    />
  );
};

/** With fewer tiles, the row would be half empty. */
const MIN_STORES_FOR_ROW = 3;

// Loaded late: few addresses have so few stores.
const StoreLines = lateComponent(async () => (await import('./store-lines')).StoreLines);
/** Includes the gap below the line. */
const LINE_HEIGHT = 84;
const GAP = 16;

/** Stores of one kind, side by side. If there are only a few, they are one below the other. */
export const StoresShelf = memo((props: ShelfProps) => {
  const {shelf, stores, markAsVisible, onSeen, testID} = props;
  const showAll = useShowAll(shelf);
  const select = useSelectStore(shelf, stores);
  useEffect(markAsVisible, [markAsVisible]);

  const isRow = stores.length >= MIN_STORES_FOR_ROW;
  const {height, IMAGE_CONTAINER_HEIGHT, TOP_PADDING} = calculateCardHeight(
    Math.max(...stores.map(({retailer}) => retailer.name.length)),
  );
  return (
    <ShelfBlock title={shelf.title} onShowAll={showAll.byArrow} testID={testID}>
      {isRow ? (
        <View style={{minHeight: height - TOP_PADDING}}>
          <StoresRow
            title={shelf.title}
            stores={stores}
            renderStore={store => <StoreTile store={store} onPress={select} />}
            pictureHeight={IMAGE_CONTAINER_HEIGHT}
            onShowAll={showAll.byButton}
            onSeen={onSeen}
          />
        </View>
      ) : (
        <Seen
          key={stores.map(getKey).join()}
          onSeen={() => onSeen(stores.length)}
          style={{minHeight: stores.length * LINE_HEIGHT - GAP}}
        >
          <StoreLines stores={stores} onPress={select} />
        </Seen>
      )}
    </ShelfBlock>
  );
});
