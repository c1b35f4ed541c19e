import {capitalizeFirstLetter} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ImageWithFallback, Rectangle, ScalingArea, Typography, usePicture} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {useWindowDimensions, View} from 'react-native';
import {blockTexts as t} from '../block-texts';
import {describePause, getCardLabel, getDeliveryText} from '../describe-store';
import type {Store} from '../records';
import {RetailerFakeLogo} from './retailer-fake-logo';
import {useInCart} from './use-in-cart';

const TOP_PADDING = 6;
const IMAGE_CONTAINER_HEIGHT = 64;
const DELIVERY_TOP_MARGIN = 6;
const DELIVERY_CONTAINER_HEIGHT = 16;
const DELIVERY_BOTTOM_MARGIN = 4;
const LINE_HEIGHT = 16;
/** Number of letters of a name that fit into one line. */
const LETTERS_IN_LINE = 10;

const countLines = (letters: number) => {
  if (letters === 0) return 0;
  return letters > LETTERS_IN_LINE ? 2 : 1;
};

/**
 * Returns the height of a tile for a name with this many letters. The longest name defines the height of a
 * whole row.
 */
export const calculateCardHeight = (letters: number) => ({
  TOP_PADDING,
  IMAGE_CONTAINER_HEIGHT,
  DELIVERY_TOP_MARGIN,
  DELIVERY_CONTAINER_HEIGHT,
  DELIVERY_BOTTOM_MARGIN,
  height:
    TOP_PADDING +
    IMAGE_CONTAINER_HEIGHT +
    DELIVERY_TOP_MARGIN +
    DELIVERY_CONTAINER_HEIGHT +
    DELIVERY_BOTTOM_MARGIN +
    countLines(letters) * LINE_HEIGHT,
});

const LARGE_SCREEN_WIDTH = 414;

const useTileWidth = () => (useWindowDimensions().width > LARGE_SCREEN_WIDTH ? 104 : 100);

type Props = {
  readonly store: Store;
  readonly onPress: (store: Store) => void;
  readonly width?: number;
  /** Height of the picture. */
  readonly height?: number;
  readonly testID?: string;
};

/** A store in a horizontal list: its logo, name and delivery time. */
export const StoreTile = memo(({store, onPress, width, height = IMAGE_CONTAINER_HEIGHT, testID}: Props) => {
  const usualWidth = useTileWidth();
  const delivery = getDeliveryText(store);
  const {isPaused, label} = describePause(store);
  const {styles} = useStyles(stylesheet, {
    isPaused,
    isUnavailable: !isPaused && delivery === t('deliveryUnavailable'),
  });
  const {name, appearance} = store.retailer;
  const source = usePicture(appearance?.logoImage, height);
  const inCart = useInCart(store);
  return (
    <ScalingArea
      testID={testID}
      onPress={() => onPress(store)}
      accessibilityLabel={getCardLabel(store, inCart?.label)}
      style={{width: width ?? usualWidth}}
    >
      <View style={[styles.picture, {height, backgroundColor: appearance?.backgroundColor}]}>
        {source ? (
          <ImageWithFallback source={source} style={styles.mark} />
        ) : (
          <RetailerFakeLogo name={name} style={styles.letter} />
        )}
        <View style={styles.shade}>
          {label ? <Typography.BodySBold style={styles.pause}>{label}</Typography.BodySBold> : null}
        </View>
        {inCart?.badge}
      </View>
      <Typography.BodySBold numberOfLines={2} style={styles.name}>
        {name}
      </Typography.BodySBold>
      <Typography.BodyS numberOfLines={2} style={styles.time}>
        {capitalizeFirstLetter(delivery)}
      </Typography.BodyS>
    </ScalingArea>
  );
});

/** Skeleton of a tile with a name of two lines. Must be inside a `Skeleton`. */
export const StoreTileSkeleton = () => {
  const {styles, theme} = useStyles(stylesheet);
  const width = useTileWidth();
  return (
    <View style={styles.skeleton}>
      <Rectangle width={width} height={IMAGE_CONTAINER_HEIGHT} radius={theme.roundings.x8} />
      <View style={styles.lines}>
        <Rectangle width={72} height={12} radius={theme.roundings.x2} />
        <Rectangle width={48} height={12} radius={theme.roundings.x2} />
        <Rectangle width={60} height={12} radius={theme.roundings.x2} />
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  picture: {
    ...components.hidden,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
    variants: {isUnavailable: {true: {opacity: 0.5}}},
  },
  mark: {width: '92%', height: '92%'},
  letter: {width: '100%', height: '100%'},
  // Makes white logos visible on the background.
  shade: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.05)',
    variants: {isPaused: {true: {backgroundColor: 'rgba(0, 0, 0, 0.6)'}}},
  },
  pause: {color: colors.text.onDarkTextPrimary, textAlign: 'center'},
  name: {marginTop: DELIVERY_TOP_MARGIN, marginHorizontal: paddings.x2},
  time: {marginHorizontal: paddings.x2, color: colors.text.textTertiary},
  skeleton: {...components.hidden, gap: TOP_PADDING},
  lines: {gap: LINE_HEIGHT - 12, height: 52, paddingTop: 2, marginHorizontal: paddings.x2},
}));
