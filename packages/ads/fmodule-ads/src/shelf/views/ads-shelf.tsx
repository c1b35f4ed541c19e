import type {SharedValue} from '@lmco/core-animation/views';
import {stateProvider} from '@lmco/core-runtime';
import {useSpawnedModule} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, ButtonRound, ShelfRow, Typography} from '@lmco/dsgn-sstm/views';
import {AdsAnimationWrapper, AdsImageBanner, ItemMarker} from '@lmco/fmodule-ads-banners/views';
import {type CardRetailer, PlusForOrder, useSmallCardWidth} from '@lmco/smodule-product-card/views';
import {findRetailer} from '@lmco/smodule-stores';
import {combineTestID} from '@lmco/utils-views';
import {LinearGradient} from 'expo-linear-gradient';
import {memo, useCallback, useEffect, useState} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import type {AdsFlags} from '../../flags';
import type {AdsProduct} from '../../items';
import {OpensUnseen} from '../../opens-unseen';
import {Watched} from '../../watched';
import type {Shelf, ShelfInfo, ShelfItem} from '../content';
import {HEADER_HEIGHT} from '../height';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {ADS_BANNER_HEIGHT, getLook} from '../sizes';
import type {State} from '../state';
import {hasShelf} from '../state';
import {t} from '../texts';
import {ClickOutCard, MoreCard, ProductCard} from './cards';
import {SingleCard} from './single-card';

type PartProps = {
  readonly flags: AdsFlags;
  readonly dispatch: (message: Msg) => void;
  readonly testID?: string | undefined;
};

type HeaderProps = PartProps & {readonly info: ShelfInfo; readonly shop: string | undefined};

/** What is advertised, by whom, and the way to all of it. */
const Header = ({info, shop, flags, dispatch, testID}: HeaderProps) => {
  const {styles} = useStyles(stylesheet);
  const {title, text, clickURL, banner, ground} = info;
  const {isLarge, titleLines, hasBanner} = getLook(flags.placement);
  const subtitle = [text, shop].filter(Boolean).join(' · ');
  const Title = isLarge ? Typography.H3Bold : Typography.H4Bold;
  const press = (isBannerClicked: boolean) => dispatch(msgs.headPressed({isBannerClicked}));
  return (
    <>
      <View style={styles.header}>
        <View style={styles.texts}>
          <Title accessibilityRole="header" numberOfLines={titleLines} maxFontSizeMultiplier={MAX_SCALE}>
            {title}
          </Title>
          {subtitle ? (
            <Typography.BodyS numberOfLines={1} maxFontSizeMultiplier={MAX_SCALE} style={styles.text}>
              {subtitle}
            </Typography.BodyS>
          ) : null}
        </View>
        <ItemMarker align="none" item={info} onPress={() => dispatch(msgs.markerPressed())} />
        {clickURL && ground ? (
          <ButtonDefault
            size="s"
            buttonStyle="secondary"
            title={t('complementary.allBtnText')}
            onPress={() => press(false)}
            accessibilityLabel={t('showAll', {title})}
            prefixTestID={combineTestID(testID, 'More')}
          />
        ) : clickURL ? (
          <ButtonRound
            icon={IconNames.chevronsChevronRight16}
            style="secondary"
            size="s"
            onPress={() => press(false)}
            accessibilityLabel={t('showAll', {title})}
            prefixTestID={combineTestID(testID, 'More')}
          />
        ) : null}
      </View>
      {banner && hasBanner ? (
        <View style={styles.banner}>
          <AdsImageBanner image={banner.image} accessibilityLabel={title} onPress={() => press(true)} />
        </View>
      ) : null}
    </>
  );
};

/** So far the texts follow a larger system font without leaving their row. */
const MAX_SCALE = 1.1;

const getKey = ({id}: ShelfItem) => id;

/** Whose goods these are, where it isn't the shop of the page. */
const getShops = (shelf: Shelf, {storeId}: AdsFlags): readonly string[] =>
  shelf.type === 'products'
    ? [
        ...new Set(
          shelf.items.flatMap(item =>
            String(item.storeId) === String(storeId) ? [] : item.retailerName || [],
          ),
        ),
      ]
    : [];

/** As the app knows it from the page's stores. */
const getRetailer = ({retailerId, retailerName}: AdsProduct): CardRetailer => {
  const known = retailerId ? findRetailer(stateProvider, retailerId) : undefined;
  return {name: known?.name ?? retailerName ?? '', appearance: known?.appearance ?? null};
};

const Cards = ({shelf, flags, dispatch, testID}: PartProps & {readonly shelf: Shelf}) => {
  const width = useSmallCardWidth();
  const see = useCallback((count: number) => dispatch(msgs.cardsSeen(count)), [dispatch]);
  const [single] = shelf.items;
  const isSingle = shelf.items.length === 1 && single?.type !== 'clickOut';
  useEffect(() => {
    if (isSingle) see(1);
  }, [isSingle, see]);
  if (isSingle && single) return <SingleCard item={single} flags={flags} dispatch={dispatch} />;
  // Where shops are mixed each card carries the emblem of its own, as on all shelves.
  const isMixed = getShops(shelf, flags).length > 1;
  const own = {flags, dispatch, width};
  return (
    <ShelfRow<ShelfItem>
      data={shelf.items}
      inset={0}
      firstCount={4}
      keyExtractor={getKey}
      renderItem={(item, index) =>
        item.type === 'clickOut' ? (
          <ClickOutCard {...own} item={item} index={index} />
        ) : (
          <ProductCard
            {...own}
            item={item}
            index={index}
            retailer={isMixed ? getRetailer(item) : undefined}
          />
        )
      }
      footer={shelf.info.clickURL ? <MoreCard dispatch={dispatch} /> : null}
      onSeen={see}
      testID={combineTestID(testID, 'Cards')}
    />
  );
};

type ShelfStyle = {readonly style?: StyleProp<ViewStyle>};
type IslandProps = PartProps & ShelfStyle & {readonly shelf: Shelf; readonly isNamed: boolean};

/** A row of advertised goods on an island of its own. */
const Island = memo(({shelf, flags, dispatch, testID, style, isNamed}: IslandProps) => {
  const {styles} = useStyles(stylesheet);
  const [isMoving, setMoving] = useState(true);
  const {animationURL, ground} = shelf.info;
  const stop = useCallback(() => setMoving(false), []);
  const own = {flags, dispatch, testID};
  const shops = getShops(shelf, flags);
  // Of several shops the cards tell themselves.
  const shop = shops.length === 1 ? shops[0] : undefined;
  return (
    <View style={[styles.island, style]} testID={testID}>
      {ground ? <LinearGradient colors={[...ground]} style={StyleSheet.absoluteFill} /> : null}
      {isNamed ? (
        <Header {...own} info={shelf.info} shop={shop} />
      ) : shop ? (
        <Typography.BodyMBold style={styles.shop}>{shop}</Typography.BodyMBold>
      ) : null}
      <PlusForOrder value={flags.additionalOrderParams !== undefined}>
        <Cards {...own} shelf={shelf} />
      </PlusForOrder>
      <AdsAnimationWrapper
        animation={animationURL ? {isEnabled: isMoving, url: animationURL} : undefined}
        containerStyle={styles.animation}
        lottieStyle={styles.moving}
        onAnimationFinish={stop}
      />
    </View>
  );
});

export type AdsShelfProps = ShelfStyle & {
  readonly instanceID: string;
  /** Of the page around it: tells by itself when it is in sight. Without one it is, as soon as it is drawn. */
  readonly scrollY?: SharedValue<number> | undefined;
  /** The page has made room for it, or it stands where nothing can be pushed away. */
  readonly hasRoom?: boolean | undefined;
  /** False where what is around it says already what is advertised, and that it is. */
  readonly isNamed?: boolean | undefined;
  readonly testID?: string | undefined;
};

const Seen = ({onChange}: {readonly onChange: (isOnScreen: boolean) => void}) => {
  useEffect(() => {
    onChange(true);
    return () => onChange(false);
  }, [onChange]);
  return null;
};

// Which cards have been seen is no news here.
const readShelf = (state: State | undefined) => (state && hasShelf(state) ? state.data.shelf : undefined);
const readFlags = (state: State | undefined) => state?.data.flags;

/** What a running shelf has to show; nothing while it has nothing. */
export const AdsShelf = (props: AdsShelfProps) => {
  const {instanceID, scrollY, hasRoom = false, isNamed = true, style, testID} = props;
  const [shelf, dispatch] = useSpawnedModule<State | undefined, Msg, Shelf | undefined>(
    instanceID,
    readShelf,
  );
  const [flags] = useSpawnedModule<State | undefined, Msg, AdsFlags | undefined>(instanceID, readFlags);
  const tell = useCallback((isOnScreen: boolean) => dispatch(msgs.isOnScreenChanged(isOnScreen)), [dispatch]);
  if (!shelf || !flags) return null;
  const island = (
    <Island shelf={shelf} flags={flags} dispatch={dispatch} isNamed={isNamed} style={style} testID={testID} />
  );
  const drawn = scrollY ? (
    <Watched scrollY={scrollY} onChange={tell}>
      {island}
    </Watched>
  ) : (
    <>
      <Seen onChange={tell} />
      {island}
    </>
  );
  return hasRoom ? (
    drawn
  ) : (
    <OpensUnseen isReady scrollY={scrollY}>
      {drawn}
    </OpensUnseen>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  island: {
    ...components.hidden,
    paddingVertical: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  header: {
    ...components.rowAI,
    gap: paddings.x6,
    minHeight: HEADER_HEIGHT,
    marginBottom: paddings.x6,
    paddingHorizontal: paddings.x8,
  },
  texts: {flex: 1},
  shop: {marginBottom: paddings.x4, paddingHorizontal: paddings.x8},
  text: {color: colors.text.textTertiary},
  banner: {height: ADS_BANNER_HEIGHT, marginBottom: paddings.x6, marginHorizontal: paddings.x8},
  animation: {position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, justifyContent: 'flex-end'},
  moving: {width: '100%', aspectRatio: 1.5},
}));
