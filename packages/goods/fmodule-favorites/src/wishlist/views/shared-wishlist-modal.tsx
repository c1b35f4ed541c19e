import {createStyleSheet, EIllustrations, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {FooterLoader, ListEmpty, NativeRefreshControl, ScreenWithHeader} from '@lmco/dsgn-sstm/views';
import {useCheckAdult} from '@lmco/smodule-adult/views';
import {useIsAuthorized} from '@lmco/smodule-auth/views';
import {favoritesMsgs} from '@lmco/smodule-favorites';
import {dispatchToFavorites, useFavoritesState} from '@lmco/smodule-favorites/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useShelvesModule} from '@lmco/smodule-shelves/views';
import {useIsScreenFocused, useMemoizedSignal} from '@lmco/utils-views/views';
import {FlashList} from '@shopify/flash-list';
import {useEffect, useMemo, useRef} from 'react';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {WishlistError, WishlistRow} from '../rows';
import {EMPTY_STATE_HEIGHT, handleOverrideItemLayout, selectorSharedWishlistModal} from '../rows';
import {t} from '../texts';
import {SharedWishlistFooter} from './shared-wishlist-footer';
import {useWishlistControls} from './use-wishlist-controls';
import {WishlistItem} from './wishlist-item';
import {WishlistSkeleton} from './wishlist-skeleton';

export {t} from '../texts';

const refresh = () => dispatchToFavorites(favoritesMsgs.SHARED_WISHLIST_REFRESH());
const loadMore = () => dispatchToFavorites(favoritesMsgs.SHARED_WISHLIST_LOAD_MORE());

type InsteadProps = {readonly error: WishlistError; readonly dispatch: (message: Msg) => void};

/** Shown instead of products: the reason why there are none, and a button that helps. */
const EmptyWishlistContent = ({error, dispatch}: InsteadProps) => {
  const {styles} = useStyles(stylesheet);
  const button = {
    empty: undefined,
    notFound: undefined,
    unknownAddress: {text: t('sharedWhishlistModal.addressButtonText'), press: msgs.CHOOSE_ADDRESS},
    nobodyDelivers: {text: t('sharedWhishlistModal.addressButtonText'), press: msgs.CHANGE_ADDRESS},
    nobodySells: {text: t('sharedWhishlistModal.addressButtonText'), press: msgs.CHANGE_ADDRESS},
    unautorized: {text: t('sharedWhishlistModal.authorizationButtonText'), press: msgs.LOGIN},
    failed: {text: t('sharedWhishlistModal.retryButtonText'), press: undefined},
  }[error];
  return (
    <View style={styles.instead}>
      <ListEmpty
        emptyImage={
          error === 'notFound' || error === 'failed'
            ? EIllustrations.IllustrationRedesignZeroScreen404
            : EIllustrations.IllustrationRedesignZeroScreenFavoriteProducts
        }
        title={t(`sharedWhishlistModal.errors.${error}Text`)}
        description={t(`sharedWhishlistModal.errors.${error}Description`)}
        buttonText={button?.text}
        onPress={() => (button?.press ? dispatch(button.press()) : refresh())}
        prefixTestID={`Wishlist.${error}`}
      />
    </View>
  );
};

/** A wishlist opened by a link: another person's or the customer's own. */
const SharedWishlist = ({dispatch}: BoundScreenProps<null, Msg>) => {
  const {styles} = useStyles(stylesheet);
  const shared = useFavoritesState()?.sharedWishlist;
  const isAuthorized = useIsAuthorized();
  const isAgeConfirmed = !useCheckAdult();
  const controls = useWishlistControls(dispatch);
  const {state: shops} = useMemoizedSignal(useShelvesModule().state);
  const isAnybodyNear = !shops?.isReady || shops.shelves.length > 0;
  const view = useMemo(
    () => selectorSharedWishlistModal(shared, isAuthorized, isAnybodyNear),
    [shared, isAuthorized, isAnybodyNear],
  );

  // Reloads when the customer comes back, for example after adding a product in the search.
  const isFocused = useIsScreenFocused();
  const isFirst = useRef(true);
  useEffect(() => {
    if (isFocused && !isFirst.current) refresh();
    isFirst.current = false;
  }, [isFocused]);

  const [first] = view.rows;
  const hasFooter =
    first?.type === 'item' || (first?.type === 'error' && ['empty', 'nobodySells'].includes(first.error));
  return (
    <ScreenWithHeader
      title={t('sharedWhishlistModal.title')}
      rightButtons={[
        {
          icon: IconNames.lineCross16,
          style: 'secondary',
          accessibilityLabel: t('sharedWhishlistModal.closeButton.accessibilityText'),
          onPress: () => dispatch(msgs.GO_BACK()),
        },
      ]}
      isWhite
      testID="SharedWishlistModal"
    >
      <FlashList<WishlistRow>
        data={view.rows}
        getItemType={({type}) => type}
        keyExtractor={row => (row.type === 'item' ? row.product.id : row.type)}
        overrideItemLayout={handleOverrideItemLayout}
        renderItem={({item}) => {
          if (item.type === 'skeleton') return <WishlistSkeleton />;
          if (item.type === 'error') return <EmptyWishlistContent error={item.error} dispatch={dispatch} />;
          return <WishlistItem item={item} controls={controls} isAgeConfirmed={isAgeConfirmed} />;
        }}
        ListFooterComponent={<FooterLoader isLoading={view.isLoadingMore} />}
        onEndReached={view.canLoadMore ? loadMore : undefined}
        onEndReachedThreshold={1}
        refreshControl={
          view.hasItems ? (
            <NativeRefreshControl refreshing={view.isRefreshing} onRefresh={refresh} />
          ) : undefined
        }
        testID="SharedWishlist"
      />
      {hasFooter ? (
        <View style={styles.footer}>
          <SharedWishlistFooter
            hasItems={view.hasItems}
            onAddProductPress={() => dispatch(msgs.ADD_ITEM())}
            onSharePress={() => view.sharingUrl && dispatch(msgs.SHARE(view.sharingUrl))}
          />
        </View>
      ) : null}
    </ScreenWithHeader>
  );
};

export const SharedWishlistModal = connectToRoute(moduleDefinition, SharedWishlist);

const stylesheet = createStyleSheet(({paddings}, {insets}) => ({
  instead: {minHeight: EMPTY_STATE_HEIGHT, justifyContent: 'center'},
  footer: {paddingTop: paddings.x4, paddingBottom: Math.max(paddings.x6, insets.bottom)},
}));
