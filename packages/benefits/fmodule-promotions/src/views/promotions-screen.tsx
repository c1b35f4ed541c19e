import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, ListEmpty, Loader, NativeRefreshControl, ScreenWithHeader} from '@lmco/dsgn-sstm/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useLoadMore, useReloadOnReturn} from '@lmco/utils-views/views';
import {type PropsWithChildren, useCallback} from 'react';
import {FlatList} from 'react-native';
import {getKeyExtractor, useBannerSizes} from '../banners';
import type {Flags} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {PromotionItem} from '../server';
import type {ScreenState} from '../state';
import {selectorPromotions} from '../state';
import {t} from '../texts';
import {PromoBanner} from './promo-banner';
import {PromotionsListSkeleton} from './skeletons';

export {t} from '../texts';

type WrapperProps = PropsWithChildren<{
  readonly title?: string | undefined;
  readonly onBackPress: () => void;
}>;

export const PromotionsScreenWrapper = ({title, onBackPress, children}: WrapperProps) => {
  return (
    <ScreenWithHeader title={title || t('screen.title')} onBack={onBackPress} testID="PromotionsScreen">
      {children}
    </ScreenWithHeader>
  );
};

type Props = BoundScreenProps<ScreenState, Msg, {readonly flags?: Flags} | undefined>;

const PromotionsList = ({state, dispatch}: Pick<Props, 'state' | 'dispatch'>) => {
  const {styles} = useStyles(stylesheet);
  const {L: width, height} = useBannerSizes();
  const {banners, isRefreshing, isLoadingMore, isFailed, isNextPageFailed} = state;
  const press = useCallback(
    (banner: PromotionItem, index: number) =>
      dispatch(msgs.pressBanner({banner, index, source: 'promotions_screen'})),
    [dispatch],
  );
  const openAdvertiser = useCallback(
    (banner: PromotionItem) => dispatch(msgs.pressAdvertiser(banner)),
    [dispatch],
  );
  const renderItem = useCallback(
    ({item, index}: {readonly item: PromotionItem; readonly index: number}) => (
      <PromoBanner
        // Here each banner has a whole row.
        banner={{...item, bannerPriority: 'L'}}
        index={index}
        width={width}
        height={height}
        onPress={press}
        onAdvertiserPress={openAdvertiser}
      />
    ),
    [width, height, press, openAdvertiser],
  );
  const loadMore = useLoadMore(() => dispatch(msgs.LOAD_MORE()), isRefreshing);
  useReloadOnReturn(() => dispatch(msgs.renew()));
  return (
    <FlatList
      data={banners}
      renderItem={renderItem}
      keyExtractor={getKeyExtractor}
      initialNumToRender={6}
      contentContainerStyle={styles.list}
      onEndReached={isNextPageFailed ? undefined : loadMore}
      onEndReachedThreshold={1}
      refreshControl={
        <NativeRefreshControl refreshing={isRefreshing} onRefresh={() => dispatch(msgs.REFRESH())} />
      }
      ListEmptyComponent={
        isFailed ? (
          <ListEmpty
            emptyImage={EIllustrations.IllustrationRedesignZeroScreen404}
            title={t('failed')}
            buttonText={t('retry')}
            onPress={() => dispatch(msgs.RESTART())}
            prefixTestID="PromotionsFailed"
          />
        ) : (
          <ListEmpty
            emptyImage={EIllustrations.IllustrationRedesignZeroScreenEmpty}
            title={t('empty.title')}
            description={t('empty.text')}
            buttonText={t('empty.button')}
            onPress={() => dispatch(msgs.backPress())}
            prefixTestID="PromotionsEmpty"
          />
        )
      }
      ListFooterComponent={
        isNextPageFailed ? (
          <BlockNotice text={t('failed')} buttonText={t('retry')} onPress={loadMore} />
        ) : isLoadingMore ? (
          <Loader size="m" loaderStyle="primary" />
        ) : null
      }
      testID="PromotionsList"
    />
  );
};

/** All promotions of one shelf as a vertical list. */
const Promotions = ({state, dispatch, route}: Props) => (
  <PromotionsScreenWrapper title={route.params?.flags?.title} onBackPress={() => dispatch(msgs.backPress())}>
    {state.isLoading ? <PromotionsListSkeleton /> : <PromotionsList state={state} dispatch={dispatch} />}
  </PromotionsScreenWrapper>
);

export const PromotionsScreen = connectToRoute(moduleDefinition, Promotions, selectorPromotions);

const stylesheet = createStyleSheet(({paddings}, {insets}) => ({
  list: {
    flexGrow: 1,
    gap: paddings.x8,
    paddingTop: paddings.x4,
    paddingHorizontal: paddings.x8,
    paddingBottom: insets.bottom + paddings.x8,
  },
}));
