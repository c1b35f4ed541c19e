import {ShelfRow} from '@lmco/dsgn-sstm/views';
import type {Store} from '@lmco/smodule-stores';
import {calculateCardHeight, StoreTile} from '@lmco/smodule-stores/views';
import {memo, useCallback} from 'react';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {makeSelectStoreMsg, showAllStoresMsg} from '../messages';
import type {ShelfOf} from '../state';
import {t} from '../texts';
import {ShelfFrame} from './shelf-frame';

type Props = {
  readonly data: ShelfOf<'STORES'>['data'];
  readonly dispatch: (message: Msg) => void;
};

const MAX_STORES = 12;

const getKey = ({id}: Store) => id;

/** The stores that take part in the promotion. */
export const StoresShelf = memo(({data, dispatch}: Props) => {
  const {title = t('storesShelfTitle'), labelCode, stores = []} = data;
  const select = useCallback((store: Store) => dispatch(makeSelectStoreMsg(store)), [dispatch]);
  if (stores.length === 0) return null;
  const shown = stores.slice(0, MAX_STORES);
  const {height, TOP_PADDING} = calculateCardHeight(
    Math.max(...shown.map(({retailer}) => retailer.name.length)),
  );
  return (
    <ShelfFrame
      title={title}
      onShowAll={() => dispatch(showAllStoresMsg(labelCode))}
      testID={`MacroPromotionStores.${labelCode}`}
    >
      {/* Leaves room for the longest name, which may be on a tile that isn't visible yet. */}
      <View style={{minHeight: height - TOP_PADDING}}>
        <ShelfRow
          data={shown}
          inset={0}
          keyExtractor={getKey}
          renderItem={store => <StoreTile store={store} onPress={select} />}
        />
      </View>
    </ShelfFrame>
  );
});
