import type {SharedValue} from '@lmco/core-animation/views';
import {stateProvider} from '@lmco/core-runtime';
import {useSpawnedModule} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {
  ButtonDefault,
  ButtonRound,
  PressSurface,
  ShelfRow,
  ShopEmblem,
  Typography,
  useShelfItemWidth,
} from '@lmco/dsgn-sstm/views';
import {AdsAnimationWrapper, AdsImageBanner, ItemMarker} from '@lmco/fmodule-ads-banners/views';
import {NoLayoutShift} from '@lmco/smodule-navigation/views';
import {type CardRetailer, PlacedOrderContext, useSmallCardWidth} from '@lmco/smodule-product-card/views';
import {findRetailer} from '@lmco/smodule-stores';
import {combineTestID} from '@lmco/utils-views';
import {LinearGradient} from 'expo-linear-gradient';
import {memo, useCallback, useContext, useEffect} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import type {AdsFlags} from '../../flags';
import type {AdsProduct} from '../../items';
import {VisibilityDetector} from '../../visibility-detector';
import type {Shelf, ShelfItem} from '../content';
import type {HeaderPart, Msg} from '../messages';
import {msgs} from '../messages';
import {ADS_BANNER_HEIGHT, getShelfLayout} from '../sizes';
import type {State} from '../state';
import {hasShelf} from '../state';
import {t} from '../texts';
import {ClickOutCard, MoreCard, ProductCard} from './cards';
import {HorizontalCard} from './horizontal-card';

type PartProps = {
  readonly flags: AdsFlags;
  readonly dispatch: (message: Msg) => void;
  readonly testID?: string | undefined;
};

type HeaderProps = PartProps & {readonly shelf: Shelf; readonly shop: string | undefined};

/** The header of the shelf. Each part leads to all products. Screen readers use the button. */
const Header = ({shelf, shop, flags, dispatch, testID}: HeaderProps) => {
  const {styles} = useStyles(stylesheet);
  const {title, text, clickURL, banner, ground, image, color} = shelf.info;
  const {hasLargeTitle, titleLines, headerHeight} = getShelfLayout(flags, shelf);
  const subtitle = [text, shop].filter(Boolean).join(' · ');
  const Title = hasLargeTitle ? Typography.H3Bold : Typography.BodyLBold;
  const makePressHandler = (part: HeaderPart) => () => dispatch(msgs.headerPressed(part));
  const open = (part: HeaderPart) => (clickURL ? makePressHandler(part) : undefined);
  const button = {
    size: 's',
    onPress: makePressHandler('Cursor'),
    accessibilityLabel: t('showAll', {title}),
    prefixTestID: combineTestID(testID, 'More'),
  } as const;
  return (
    <>
      <ItemMarker item={shelf.info} onPress={() => dispatch(msgs.markerPressed())} style={styles.marker} />
      <View style={[styles.header, {height: headerHeight}]}>
        {image.uri ? (
          <PressSurface onPress={open('Logo')} testID={combineTestID(testID, 'Logo')}>
            <ShopEmblem uri={image.uri} color={color} size={hasLargeTitle ? 48 : 44} />
          </PressSurface>
        ) : null}
        <PressSurface onPress={open('Title')} style={styles.texts} testID={combineTestID(testID, 'Title')}>
          <Title
            accessibilityRole="header"
            numberOfLines={titleLines}
            maxFontSizeMultiplier={MAX_FONT_SCALE}
            style={hasLargeTitle ? styles.largeTitle : styles.title}
          >
            {title}
          </Title>
          {subtitle ? (
            <Typography.BodyS numberOfLines={1} maxFontSizeMultiplier={MAX_FONT_SCALE} style={styles.text}>
              {subtitle}
            </Typography.BodyS>
          ) : null}
        </PressSurface>
        {clickURL && ground ? (
          <ButtonDefault {...button} buttonStyle="secondary" title={t('complementary.allBtnText')} />
        ) : clickURL ? (
          <ButtonRound {...button} icon={IconNames.chevronsChevronRight16} style="secondary" />
        ) : null}
      </View>
      {banner ? (
        <View style={styles.banner}>
          <AdsImageBanner image={banner.image} accessibilityLabel={title} onPress={open('Banner')} />
        </View>
      ) : null}
    </>
  );
};

/** Limit for larger system fonts, so that the texts fit into their row. */
const MAX_FONT_SCALE = 1.1;

const getKey = ({id}: ShelfItem) => id;

/** Returns the names of the stores, if the products aren't from the screen's own store. */
const getStoreNames = (shelf: Shelf, {storeId}: AdsFlags): readonly string[] =>
  shelf.type === 'products'
    ? [
        ...new Set(
          shelf.items.flatMap(item =>
            String(item.storeId) === String(storeId) ? [] : item.retailerName || [],
          ),
        ),
      ]
    : [];

/** Returns the retailer as the app knows it from its stores, otherwise with the data of the product. */
const getRetailer = ({retailerId, retailerName}: AdsProduct): CardRetailer => {
  const storeRetailer = retailerId ? findRetailer(stateProvider, retailerId) : undefined;
  return {name: storeRetailer?.name ?? retailerName ?? '', appearance: storeRetailer?.appearance ?? null};
};

/** The width that a horizontal card leaves for the next one. */
const NEXT_CARD_WIDTH = 72;
const MAX_CARD_WIDTH = 300;

const CardRow = ({shelf, flags, dispatch, testID}: PartProps & {readonly shelf: Shelf}) => {
  const {styles} = useStyles(stylesheet);
  const width = useSmallCardWidth();
  const horizontalCardWidth = Math.min(useShelfItemWidth(1, NEXT_CARD_WIDTH), MAX_CARD_WIDTH);
  const reportSeenCards = useCallback((count: number) => dispatch(msgs.cardsSeen(count)), [dispatch]);
  const {cards: size} = getShelfLayout(flags, shelf);
  const isSingleCard = size === 'l';
  useEffect(() => {
    if (isSingleCard) reportSeenCards(1);
  }, [isSingleCard, reportSeenCards]);
  // If the products are from several stores, each card shows the logo of its own, as on all shelves.
  const hasSeveralStores = getStoreNames(shelf, flags).length > 1;
  const renderItem = (item: ShelfItem, index: number) => {
    const own = {index, flags, dispatch};
    if (item.type === 'clickOut') return <ClickOutCard {...own} item={item} width={width} />;
    if (size === 'l') return <HorizontalCard {...own} item={item} size={size} />;
    if (size === 'h') return <HorizontalCard {...own} item={item} size={size} width={horizontalCardWidth} />;
    const retailer = hasSeveralStores ? getRetailer(item) : undefined;
    return <ProductCard {...own} item={item} size={size} width={width} retailer={retailer} />;
  };
  const [first] = shelf.items;
  if (isSingleCard && first) return <View style={styles.alone}>{renderItem(first, 0)}</View>;
  return (
    <ShelfRow<ShelfItem>
      data={shelf.items}
      inset={0}
      initialCount={4}
      keyExtractor={getKey}
      renderItem={renderItem}
      footer={shelf.info.clickURL ? <MoreCard dispatch={dispatch} /> : null}
      onSeen={reportSeenCards}
      testID={combineTestID(testID, 'Cards')}
    />
  );
};

type ShelfStyle = {readonly style?: StyleProp<ViewStyle>};
type IslandProps = PartProps &
  ShelfStyle & {
    readonly shelf: Shelf;
    readonly hasHeader: boolean;
    /** The animation that plays over the shelf now. */
    readonly animationURL: string | undefined;
  };

/** A card with a shelf of advertised products. */
const Island = memo(({shelf, flags, dispatch, testID, style, hasHeader, animationURL}: IslandProps) => {
  const {styles} = useStyles(stylesheet);
  const {ground} = shelf.info;
  const reportAnimationStart = useCallback(() => dispatch(msgs.animationProgressed('Rendered')), [dispatch]);
  const end = useCallback(() => dispatch(msgs.animationProgressed('Viewed')), [dispatch]);
  const own = {flags, dispatch, testID};
  // The screen around the shelf may show a store for adding products to a placed order.
  const isInOrderScreen = useContext(PlacedOrderContext);
  const isForOrder = isInOrderScreen || flags.additionalOrderParams !== undefined;
  const shops = getStoreNames(shelf, flags);
  // If there are several stores, each card shows its own store.
  const shop = shops.length === 1 ? shops[0] : undefined;
  return (
    <View style={[styles.island, style]} testID={testID}>
      {ground ? <LinearGradient colors={[...ground]} style={StyleSheet.absoluteFill} /> : null}
      {hasHeader ? (
        <Header {...own} shelf={shelf} shop={shop} />
      ) : shop ? (
        <Typography.BodyMBold style={styles.shop}>{shop}</Typography.BodyMBold>
      ) : null}
      <PlacedOrderContext value={isForOrder}>
        <CardRow {...own} shelf={shelf} />
      </PlacedOrderContext>
      <AdsAnimationWrapper
        animation={animationURL ? {isEnabled: true, url: animationURL} : undefined}
        containerStyle={styles.animation}
        lottieStyle={styles.moving}
        onAnimationStart={reportAnimationStart}
        onAnimationFinish={end}
      />
    </View>
  );
});

export type AdsShelfProps = ShelfStyle & {
  readonly instanceID: string;
  /**
   * Scroll position of the screen. If it is set, the shelf also opens once the customer has scrolled past its
   * place.
   */
  readonly scrollY?: SharedValue<number> | undefined;
  /** Whether the screen has reserved space for the shelf, or nothing below it can be pushed away. */
  readonly hasReservedSpace?: boolean | undefined;
  /** False if the screen already shows the title and the ad label. */
  readonly hasHeader?: boolean | undefined;
  readonly testID?: string | undefined;
};

// Selects only the shelf, so that counting the seen cards doesn't re-render it.
const selectShelf = (state: State | undefined) => (state && hasShelf(state) ? state.data.shelf : undefined);
/** The animation plays once, when the shelf is visible. */
const selectAnimationUrl = (state: State | undefined) =>
  state && hasShelf(state) && state.data.isShelfReported && state.data.animation !== 'Viewed'
    ? state.data.shelf.info.animationURL
    : undefined;
const selectFlags = (state: State | undefined) => state?.data.flags;

/** Shows a running shelf, or nothing while it has no products. */
export const AdsShelf = (props: AdsShelfProps) => {
  const {instanceID, scrollY, hasReservedSpace = false, hasHeader = true, style, testID} = props;
  const [shelf, dispatch] = useSpawnedModule<State | undefined, Msg, Shelf | undefined>(
    instanceID,
    selectShelf,
  );
  const [flags] = useSpawnedModule<State | undefined, Msg, AdsFlags | undefined>(instanceID, selectFlags);
  const [animationURL] = useSpawnedModule<State | undefined, Msg, string | undefined>(
    instanceID,
    selectAnimationUrl,
  );
  const reportVisibility = useCallback(
    (isOnScreen: boolean) => dispatch(msgs.isOnScreenChanged(isOnScreen)),
    [dispatch],
  );
  if (!shelf || !flags) return null;
  return (
    <NoLayoutShift isKnown isCodeLate={!hasReservedSpace} until="closed" scrollY={scrollY}>
      <VisibilityDetector callback={reportVisibility}>
        <Island
          shelf={shelf}
          flags={flags}
          dispatch={dispatch}
          hasHeader={hasHeader}
          animationURL={animationURL}
          style={style}
          testID={testID}
        />
      </VisibilityDetector>
    </NoLayoutShift>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  island: {
    ...components.hidden,
    paddingVertical: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  // The ad label is in the corner, as on images.
  marker: {top: paddings.x3, right: paddings.x8},
  header: {...components.rowAI, gap: paddings.x6, marginBottom: paddings.x6, paddingHorizontal: paddings.x8},
  // If the title has two lines, there is no space for the text below it. The text wraps into a second column
  // then, which is hidden.
  texts: {
    ...components.hidden,
    flex: 1,
    flexWrap: 'wrap',
    alignContent: 'flex-start',
    justifyContent: 'center',
    height: '100%',
  },
  title: {width: '100%'},
  largeTitle: {width: '100%', lineHeight: 28},
  shop: {marginBottom: paddings.x4, paddingHorizontal: paddings.x8},
  text: {width: '100%', color: colors.text.textTertiary},
  alone: {paddingHorizontal: paddings.x8},
  banner: {height: ADS_BANNER_HEIGHT, marginBottom: paddings.x6, marginHorizontal: paddings.x8},
  animation: {position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, justifyContent: 'flex-end'},
  moving: {width: '100%', aspectRatio: 1.5},
}));
