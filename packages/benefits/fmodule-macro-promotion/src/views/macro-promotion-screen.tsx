import {Animated} from '@lmco/core-animation/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {NativeRefreshControl, useScrollHandler} from '@lmco/dsgn-sstm/views';
import {DefaultErrorContent} from '@lmco/fmodule-error-content/views';
import {CartPortal, useCartSheetHeightReaction} from '@lmco/smodule-cart-bottom-sheet/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute, useSetScreenOptions} from '@lmco/smodule-navigation/views';
import {type ComponentType, useCallback} from 'react';
import type {FlatListProps} from 'react-native';
import {FlatList, View} from 'react-native';
import type {Msg} from '../messages';
import {backPressMsg, refetchMacroPromotionMsg, refreshMacroPromotionMsg} from '../messages';
import {moduleDefinition} from '../module';
import type {Shelf as ShelfRecord, ViewState} from '../state';
import {selector} from '../state';
import {t} from '../texts';
import {AbsoluteHeader, AnimatedHeader, StickyHeader} from './headers';
import {ListHeader} from './list-header';
import {ScreenSkeleton} from './screen-skeleton';
import {Shelf} from './shelf';

export {t} from '../texts';

const List = Animated.createAnimatedComponent(FlatList) as unknown as ComponentType<
  FlatListProps<ShelfRecord>
>;

/** Shelves of the same type without a tag are distinguished by their position. */
const keyOf = ({type, data}: ShelfRecord, index: number): string => `${type}-${data.tag ?? `#${index}`}`;

/** A promotion page with texts, products, stores, banners and promo codes. */
export const MacroPromotionView = ({state, dispatch}: BoundScreenProps<ViewState, Msg>) => {
  const {isLoading, isRefreshing, error, title, backgroundImage, videoConfig, shelves, headerType} = state;
  const {styles} = useStyles(stylesheet);
  const {scrollY, handleScroll} = useScrollHandler();
  const cartHeight = useCartSheetHeightReaction();
  useSetScreenOptions({title: title ?? t('title')}, [title]);
  const goBack = useCallback(() => dispatch(backPressMsg()), [dispatch]);
  const renderItem = useCallback(
    ({item}: {readonly item: ShelfRecord}) => <Shelf shelf={item} dispatch={dispatch} />,
    [dispatch],
  );
  const header =
    headerType === 'absolute' ? (
      <>
        <AbsoluteHeader onBackPress={goBack} />
        <AnimatedHeader title={title ?? ''} scrollY={scrollY} onBackPress={goBack} />
      </>
    ) : (
      // Without a picture or a video, the title is at the top of the list.
      <StickyHeader title={videoConfig ? (title ?? '') : ''} onBackPress={goBack} />
    );
  return (
    <View style={styles.screen} testID="MacroPromotionScreen">
      <CartPortal />
      {header}
      {isLoading ? (
        <ScreenSkeleton />
      ) : error ? (
        <DefaultErrorContent
          error={error as never}
          source="macro_promotion"
          onRefresh={() => dispatch(refetchMacroPromotionMsg())}
          testID="MacroPromotionFailed"
        />
      ) : (
        <List
          data={shelves}
          keyExtractor={keyOf}
          renderItem={renderItem}
          initialNumToRender={3}
          maxToRenderPerBatch={1}
          onScroll={handleScroll}
          scrollEventThrottle={16}
          ListHeaderComponent={
            <ListHeader
              title={title ?? ''}
              backgroundImage={backgroundImage ?? undefined}
              videoConfig={videoConfig}
            />
          }
          refreshControl={
            <NativeRefreshControl
              refreshing={isRefreshing}
              onRefresh={() => dispatch(refreshMacroPromotionMsg())}
            />
          }
          contentContainerStyle={{
            ...styles.content,
            paddingBottom: styles.content.paddingBottom + cartHeight,
          }}
          testID="MacroPromotionList"
        />
      )}
    </View>
  );
};

export const MacroPromotionScreen = connectToRoute(moduleDefinition, MacroPromotionView, selector);

const stylesheet = createStyleSheet(({colors, paddings}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
  content: {paddingBottom: insets.bottom + paddings.x8},
}));
