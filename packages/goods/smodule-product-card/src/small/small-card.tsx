import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {PricePill} from '../views/price-pill';
import {getParts, type SmallProps} from './card-parts';
import {SMALL_PHOTO_MAX, SMALL_PRODUCT_CARD_HEIGHT, SMALL_PRODUCT_CARD_HEIGHT_WITH_RETAILER} from './sizes';
import {RetailerEmblem, SmallPhoto} from './small-photo';
import {useSmallCardWidth} from './use-small-card-width';

export type SmallCardProps = SmallProps & {
  /** The shop's name stands above the photo, and the card is so much higher. */
  readonly isRetailerNamed?: boolean;
  /** A third of the shelf by itself. */
  readonly width?: number | undefined;
};

/**
 * The card of goods on shelves: photo, name, and the pill that fills the cart. Like its large sister it draws what it is
 * given, so pass the same callbacks to all cards of a shelf.
 */
export const SmallCard = memo((props: SmallCardProps) => {
  const {product, isAgeConfirmed = false, retailer, isRetailerNamed = false, testID} = props;
  const shelfWidth = useSmallCardWidth();
  const width = props.width ?? shelfWidth;
  const {styles} = useStyles(stylesheet, {isSoldOut: !product.active, isRetailerNamed});
  const {face, subtitle, pill} = getParts(props);
  const photo = Math.min(width, SMALL_PHOTO_MAX);
  return (
    <View testID={testID} style={[styles.card, {width}]}>
      <PressArea {...face} style={styles.face}>
        {retailer && isRetailerNamed ? (
          <View style={styles.retailer}>
            <RetailerEmblem retailer={retailer} />
            <Typography.BodyXs
              numberOfLines={1}
              maxFontSizeMultiplier={MAX_SCALE}
              style={styles.retailerName}
            >
              {retailer.name}
            </Typography.BodyXs>
          </View>
        ) : null}
        <SmallPhoto
          product={product}
          productBadges={props.productBadges}
          isAgeConfirmed={isAgeConfirmed}
          retailer={isRetailerNamed ? undefined : retailer}
          width={photo}
          radius={16}
        />
        <Typography.BodyS
          numberOfLines={photo > LOW_PHOTO ? 2 : 3}
          maxFontSizeMultiplier={MAX_SCALE}
          style={styles.name}
        >
          {product.name}
        </Typography.BodyS>
        <Typography.BodyXs numberOfLines={1} maxFontSizeMultiplier={MAX_SCALE} style={styles.subtitle}>
          {subtitle}
        </Typography.BodyXs>
      </PressArea>
      <PricePill {...pill} />
    </View>
  );
});

/** On narrow phones names are cut sooner, and the lower photo leaves them a third line. */
const LOW_PHOTO = 110;

/** So far three lines follow a larger system font without touching the pill. */
const MAX_SCALE = 1.05;

const RETAILER_ROW = SMALL_PRODUCT_CARD_HEIGHT_WITH_RETAILER - SMALL_PRODUCT_CARD_HEIGHT;

const stylesheet = createStyleSheet(({components, paddings, colors: {text}}) => ({
  card: {
    variants: {
      isRetailerNamed: {
        true: {height: SMALL_PRODUCT_CARD_HEIGHT_WITH_RETAILER},
        false: {height: SMALL_PRODUCT_CARD_HEIGHT},
      },
    },
  },
  face: {...components.hidden, flex: 1},
  retailer: {...components.rowAI, gap: paddings.x3, height: RETAILER_ROW, paddingBottom: paddings.x4},
  retailerName: {flex: 1},
  name: {
    paddingTop: paddings.x3,
    paddingHorizontal: paddings.x2,
    variants: {isSoldOut: {true: {color: text.textTertiary}}},
  },
  subtitle: {paddingHorizontal: paddings.x2, color: text.textTertiary},
}));
