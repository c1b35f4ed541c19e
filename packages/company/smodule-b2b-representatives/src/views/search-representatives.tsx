import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {noop} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, Loader, NativeRefreshControl, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {isEmptyError, isFetchingMore, isLoading, isRefreshing} from '@lmco/utils-paginator';
import {SEARCH_KEYBOARD_DISMISS_MODE, useLoadMore} from '@lmco/utils-views/views';
import {useCallback} from 'react';
import {FlatList, View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {Representative} from '../server';
import type {SearchState} from '../state';
import {getSearchRepresentativeState} from '../state';
import {t} from '../texts';
import {EmptyListView} from './empty-list-view';
import {RepresentativeCard} from './representative-card';
import {SearchInput} from './search-input';

const SKELETON_ROWS = [1, 2, 3, 4, 5];
const ROW_HEIGHT = 44;

type Props = BoundProps<SearchState, Msg> & {
  readonly chosenId?: number | undefined;
  readonly onSelect: (representative: Representative) => void;
};

const NO_REPRESENTATIVES: readonly never[] = [];
const keyOf = ({id}: Representative) => String(id);

const ListSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <Skeleton padding={0}>
      <View style={styles.rows}>
        {SKELETON_ROWS.map(row => (
          <Rectangle key={row} width="100%" height={ROW_HEIGHT} borderRadius={12} />
        ))}
      </View>
    </Skeleton>
  );
};

/** The representatives of the company, with paging and a search. */
export const SearchRepresentatives = ({state, dispatch, chosenId, onSelect}: Props) => {
  const {styles} = useStyles(stylesheet);
  const search = useCallback((text: string) => dispatch(msgs.START_SEARCHING(text)), [dispatch]);
  const loadMore = useLoadMore(() => dispatch(msgs.FETCH_MORE_REPRESENTATIVES()), isRefreshing(state));
  if (state.type === 'IDLE') return <ListSkeleton />;
  const rows = 'representative' in state ? state.representative : NO_REPRESENTATIVES;
  const renderEmpty = () => {
    if (isLoading(state)) return <ListSkeleton />;
    if (isEmptyError(state)) return <BlockNotice onPress={() => dispatch(msgs.RESET_REPRESENTATIVES())} />;
    return <EmptyListView type={state.appliedSearch ? 'SEARCH' : 'EMPTY'} />;
  };
  const renderEnd = () => {
    if (state.isNextPageFailed) return <BlockNotice onPress={loadMore} />;
    return isFetchingMore(state) ? <Loader /> : null;
  };
  return (
    <View style={styles.block}>
      <SearchInput value={state.searchQuery} startSearch={search} />
      <FlatList
        data={rows}
        keyExtractor={keyOf}
        renderItem={({item}) => (
          <RepresentativeCard representative={item} isChecked={item.id === chosenId} onPress={onSelect} />
        )}
        accessibilityLabel={t('accessible.representativesList')}
        ListEmptyComponent={renderEmpty()}
        ListFooterComponent={renderEnd()}
        onEndReached={state.isNextPageFailed ? undefined : loadMore}
        refreshControl={
          <NativeRefreshControl
            refreshing={isRefreshing(state)}
            onRefresh={() => dispatch(msgs.REFRESH_REPRESENTATIVES())}
          />
        }
        keyboardDismissMode={SEARCH_KEYBOARD_DISMISS_MODE}
        contentContainerStyle={styles.rows}
        style={styles.list}
        testID="RepresentativesList"
      />
    </View>
  );
};

type OwnProps = Pick<Props, 'chosenId' | 'onSelect'>;

const All = connect(moduleDefinition, SearchRepresentatives, getSearchRepresentativeState(true));
const RepresentativesWithoutMain = connect(
  moduleDefinition,
  SearchRepresentatives,
  getSearchRepresentativeState(false),
);

export const SearchRepresentativesList = (props: OwnProps) => <All {...props} addOnDisposeCallback={noop} />;
/** Only those who can become the main representative. */
export const SearchRepresentativesWithoutMainList = (props: OwnProps) => (
  <RepresentativesWithoutMain {...props} addOnDisposeCallback={noop} />
);

const stylesheet = createStyleSheet(({paddings}) => ({
  block: {flex: 1},
  list: {flex: 1},
  rows: {gap: paddings.x8, paddingBottom: paddings.x6},
}));
