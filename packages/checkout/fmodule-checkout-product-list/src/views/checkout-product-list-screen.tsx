import {useSpawnWithToRoute} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BannerNotification, BottomBar, ButtonDefault, ScreenWithHeader} from '@lmco/dsgn-sstm/views';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useNavigation} from '@lmco/smodule-navigation/views';
import {
  HorizontalProductCardWithPreReplacements,
  useHeldRowUpdates,
} from '@lmco/smodule-prereplacements/views';
import {memo, useCallback, useEffect, useRef} from 'react';
import {FlatList, View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {ListItem, State} from '../state';
import {t} from '../texts';

export {t} from '../texts';

type RowProps = {
  readonly item: ListItem;
  readonly areUpdatesHeld: boolean;
  readonly dispatch: (msg: Msg) => void;
};

export const renderItemWithPrereplacements = ({item}: {readonly item: ListItem}) => (
  <HorizontalProductCardWithPreReplacements
    prefixTitle={item.prefixTitle}
    countText={item.countText}
    imageUri={item.imageUri}
    price={item.price}
    preReplacement={item.preReplacement}
    productId={item.productId}
    title={item.title}
    subtitle={item.subtitle}
    volume={item.volume}
  />
);

const Row = memo(({item, areUpdatesHeld, dispatch}: RowProps) => {
  const {analyticParams, key} = item;
  // biome-ignore lint/correctness/useExhaustiveDependencies: an update of the product isn't another impression
  useEffect(() => dispatch(msgs.productRendered({analyticParams})), [dispatch, key]);
  return renderItemWithPrereplacements({item: areUpdatesHeld ? {...item, preReplacement: undefined} : item});
});

const getKey = ({key}: ListItem) => key;

const hasReplacementInfo = ({preReplacement}: ListItem): boolean =>
  preReplacement !== undefined && (preReplacement.lowQuantity || preReplacement.selected.length > 0);

const NONE: readonly ListItem[] = [];

type Props = {
  readonly state: State;
  readonly dispatch: (msg: Msg) => void;
  /** The index of the shipment in the order. */
  readonly index: number;
};

export const NotConnectedCheckoutProductListScreen = ({state, dispatch, index}: Props) => {
  const {styles} = useStyles(stylesheet);
  const navigation = useNavigation();
  const close = () => navigation.goBack();
  const snippet = state.snippets[index];
  const items = snippet?.items ?? NONE;
  const list = useRef<FlatList<ListItem>>(null);
  const {isHeld: isNewsHeld, notice} = useHeldRowUpdates(
    items.length > 0,
    items.some(hasReplacementInfo),
    () => list.current?.scrollToIndex({index: items.findIndex(hasReplacementInfo), viewPosition: 0.3}),
  );
  const renderItem = useCallback(
    ({item}: {readonly item: ListItem}) => (
      <Row item={item} areUpdatesHeld={isNewsHeld} dispatch={dispatch} />
    ),
    [dispatch, isNewsHeld],
  );
  return (
    <ScreenWithHeader
      title={snippet?.listTitle ?? t('productListTitle')}
      subtitle={t('productListSubtitle')}
      reversedText
      onBack={close}
      prefixTestID="CheckoutProductList"
      isWhite
      testID="CheckoutProductListScreen"
    >
      <View style={styles.list}>
        <FlatList
          ref={list}
          // The keyboard can only scroll what it can focus.
          tabIndex={0}
          data={items}
          keyExtractor={getKey}
          renderItem={renderItem}
          ListHeaderComponent={
            state.isBannerShown && !isNewsHeld && snippet?.analyticParams.prereplacementHasOosRiskyItems ? (
              <View style={styles.banner}>
                <BannerNotification
                  description={t('banner')}
                  onRequestClose={() => dispatch(msgs.closeBanner())}
                  prefixTestID="PrereplacementsBanner"
                />
              </View>
            ) : null
          }
          style={styles.list}
          contentContainerStyle={styles.content}
          onScrollToIndexFailed={({index, averageItemLength}) =>
            list.current?.scrollToOffset({offset: index * averageItemLength})
          }
        />
        {notice}
      </View>
      <BottomBar>
        <View style={styles.list}>
          <ButtonDefault
            size="xl"
            title={t('productListButtonTitle')}
            onPress={close}
            prefixTestID="CheckoutProductListBack"
          />
        </View>
      </BottomBar>
    </ScreenWithHeader>
  );
};

/** The full list of the ordered goods. */
export const CheckoutProductListScreen = ({route}: ScreenProps<{readonly index: number}>) => {
  const [state, dispatch] = useSpawnWithToRoute(moduleDefinition);
  return (
    <NotConnectedCheckoutProductListScreen state={state} dispatch={dispatch} index={route.params.index} />
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  list: {flex: 1},
  content: {paddingVertical: paddings.x4},
  banner: {paddingHorizontal: paddings.x8, paddingBottom: paddings.x4},
}));
