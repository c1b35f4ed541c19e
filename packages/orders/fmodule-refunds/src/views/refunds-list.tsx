import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {
  BlockNotice,
  Header,
  Loader,
  NativeRefreshControl,
  PageBlock,
  ZeroScreen,
} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {customersOnly} from '@lmco/fmodule-authorization/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useLoadMore, useReloadOnReturn} from '@lmco/utils-views/views';
import {useCallback, useMemo, useRef} from 'react';
import type {ViewToken} from 'react-native';
import {FlatList, View} from 'react-native';
import type {Msg} from '../messages';
import {
  goBackMsg,
  loadMoreMsg,
  makeRefundsListViewableItemsChangedMsg,
  msgs,
  refreshMsg,
  restartMsg,
  selectRefund,
} from '../messages';
import {moduleDefinition} from '../module';
import type {Refund} from '../server';
import type {RefundRow, RefundsListShown} from '../state';
import {selectRefundsListScreenState} from '../state';
import {t} from '../texts';
import {RefundItem, RefundSkeleton} from './refund-item';

export {t} from '../texts';

type HeaderProps = {readonly title: string; readonly backTo: string; readonly onBackPress: () => void};

export const RefundsHeader = ({title, backTo, onBackPress}: HeaderProps) => (
  <Header useTopInset title={title} onBack={onBackPress} leaveLabel={backTo} prefixTestID="Refunds" />
);

export const EmptyListComponent = () => (
  <ZeroScreen
    illustration={EIllustrations.IllustrationRedesignZeroScreenNotFound}
    title={t('list.empty.title')}
    subtitle={t('list.empty.description')}
  />
);

export const ErrorListComponent = ({onPress}: {readonly onPress: () => void}) => (
  <ZeroScreen
    illustration={EIllustrations.IllustrationRedesignZeroScreen404}
    title={t('list.error.title')}
    subtitle={t('list.error.description')}
    primaryButton={{title: t('list.error.buttonTitle'), onPress, prefixTestID: 'RefundsRetry'}}
  />
);

const keyOf = (row: RefundRow, index: number) => (typeof row === 'string' ? `${row}${index}` : row.id);

type Props = Pick<BoundScreenProps<RefundsListShown, Msg>, 'state' | 'dispatch'>;

export const RefundsList = ({state, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {refunds, isRefreshing, isLoading, isLoadingMore, hasMoreFailed} = state;
  const open = useCallback((refund: Refund) => dispatch(selectRefund(refund)), [dispatch]);
  const loadMore = useLoadMore(() => dispatch(loadMoreMsg()), isRefreshing);
  // `FlatList` doesn't allow this function to change after the first render.
  const trackViewed = useRef(({viewableItems}: {readonly viewableItems: readonly ViewToken<RefundRow>[]}) =>
    dispatch(
      makeRefundsListViewableItemsChangedMsg(
        viewableItems.flatMap(({item}) => (typeof item === 'string' ? [] : item)),
      ),
    ),
  ).current;
  return (
    <FlatList
      data={refunds}
      keyExtractor={keyOf}
      renderItem={({item}) =>
        typeof item === 'string' ? <RefundSkeleton /> : <RefundItem data={item} onPress={open} />
      }
      contentContainerStyle={styles.list}
      refreshControl={
        isLoading ? undefined : (
          <NativeRefreshControl refreshing={isRefreshing} onRefresh={() => dispatch(refreshMsg())} />
        )
      }
      onEndReached={loadMore}
      onEndReachedThreshold={1}
      onViewableItemsChanged={trackViewed}
      ListFooterComponent={
        hasMoreFailed ? (
          <PageBlock>
            <BlockNotice
              text={t('list.moreFailed')}
              onPress={() => dispatch(msgs.retryLoadMore())}
              testID="MoreRefundsFailed"
            />
          </PageBlock>
        ) : isLoadingMore ? (
          <View style={styles.more}>
            <Loader />
          </View>
        ) : null
      }
      testID="RefundsList"
    />
  );
};

export const RefundsListScreen = ({state, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  useScreenNameAnnounce(t('title'));
  const restart = useCallback(() => dispatch(restartMsg()), [dispatch]);
  useReloadOnReturn(() => dispatch(msgs.screenReopened()));
  const content = useMemo(() => {
    if (state.isError) return <ErrorListComponent onPress={restart} />;
    return state.isEmpty ? <EmptyListComponent /> : <RefundsList state={state} dispatch={dispatch} />;
  }, [state, dispatch, restart]);
  return (
    <View style={styles.screen} testID="RefundsListScreen">
      <RefundsHeader title={t('title')} backTo={state.backTo} onBackPress={() => dispatch(goBackMsg())} />
      {content}
    </View>
  );
};

export const RefundsListScreenConnect = customersOnly(
  connectToRoute(moduleDefinition, RefundsListScreen, selectRefundsListScreenState),
  {title: t('title'), offer: t('guest')},
);

const stylesheet = createStyleSheet(({colors, paddings}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  list: {gap: paddings.x4, paddingTop: paddings.x4, paddingBottom: paddings.x8 + insets.bottom},
  more: {alignItems: 'center', padding: paddings.x8},
}));
