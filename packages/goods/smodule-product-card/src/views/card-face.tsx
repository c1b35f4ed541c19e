import {createStyleSheet, getFontScale, type PictureSource, useStyles} from '@lmco/dsgn-sstm';
import {HeartButton, Photo, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {getBadgeTexts, getNameBadge} from '@lmco/smodule-badges';
import {NameBadge, PhotoBadgePills} from '@lmco/smodule-badges/views';
import type {ProductBadgeSet} from '@lmco/smodule-products';
import {combineTestID} from '@lmco/utils-views';
import type {ReactNode} from 'react';
import {type DimensionValue, View} from 'react-native';
import {describeCard} from '../card-texts';
import {hyphenate} from '../hyphenate';
import {GOODS_CARD_HEIGHT, GOODS_PHOTO_HEIGHT} from '../measures';
import {ProductDosingInfo} from './dosing';
import {PhotoBadges} from './photo-badges';
import {PricePill, type PricePillProps} from './price-pill';
import {RatingLine} from './rating-line';

export type CardFaceProps = Omit<PricePillProps, 'size'> & {
  readonly subtitle: string;
  /** How strong a medicine is. */
  readonly dosing?: string | undefined;
  /** In the colour of discounts. */
  readonly accent?: string | undefined;
  /** Keep the record the same between draws. */
  readonly image?: PictureSource | undefined;
  readonly discount?: number | undefined;
  readonly isForAdults?: boolean | undefined;
  readonly isPrescriptionDrug?: boolean | undefined;
  /** Those of the marketing, once they are there. */
  readonly productBadges?: ProductBadgeSet | null | undefined;
  readonly score?: string | undefined;
  readonly commentCount?: string | undefined;
  readonly isFavorite?: boolean | undefined;
  /** Of a pet shop. */
  readonly isZooProduct?: boolean | undefined;
  readonly width?: DimensionValue | undefined;
  readonly height?: number | undefined;
  readonly photoHeight?: number | undefined;
  /** Of the name; a badge or a line of its own takes the third one. */
  readonly nameLines?: number | undefined;
  /** Under the texts, in place of the accent line. */
  readonly extra?: ReactNode;
  /** Above the pill. */
  readonly foot?: ReactNode;
  readonly onPress?: (() => void) | undefined;
  /** Without it there is no heart. */
  readonly onFavoritePress?: (() => void) | undefined;
  readonly onImageLoadError?: (() => void) | undefined;
};

/**
 * What all large cards of goods look like. Texts are cut and never stretch it, whatever the product is called. Lists
 * hold thousands of it, so it is built of few views.
 */
export const CardFace = (props: CardFaceProps) => {
  const {name, subtitle, accent, image, isSoldOut = false, discount = 0, isForAdults = false} = props;
  const {
    isPrescriptionDrug = false,
    productBadges,
    score,
    commentCount,
    isFavorite = false,
    width = '100%',
    extra,
    foot,
  } = props;
  const {
    height = GOODS_CARD_HEIGHT,
    photoHeight = GOODS_PHOTO_HEIGHT,
    testID,
    price,
    isFrom,
    oldPrice,
    onPress,
    onFavoritePress,
    onImageLoadError,
  } = props;
  const {styles} = useStyles(stylesheet, {isSoldOut});
  // Milk of 2,5 and of 3,2 % differ in the last word alone.
  const {nameLines = accent || extra || getNameBadge(productBadges) ? 2 : 3} = props;
  const ownBadges = Number(discount > 0) + Number(isForAdults || isPrescriptionDrug);
  return (
    <View testID={testID} style={[styles.card, {width, height}]}>
      <PressArea
        role={onPress ? 'button' : 'img'}
        aria-label={describeCard({
          name,
          subtitle,
          price,
          isFrom,
          oldPrice,
          discount,
          score,
          isSoldOut,
          badges: getBadgeTexts(productBadges, ownBadges),
        })}
        testID={combineTestID(testID, 'Open')}
        onPress={onPress}
        style={styles.face}
      >
        <Photo
          source={image}
          height={photoHeight}
          radius={16}
          isFaded={isSoldOut}
          cutAbove={CUT_ABOVE}
          onError={onImageLoadError}
        >
          {score ? <RatingLine score={score} commentCount={commentCount} style={styles.rating} /> : null}
          {ownBadges > 0 || productBadges ? (
            <View style={styles.badges}>
              <PhotoBadges
                discountPercent={discount}
                isForAdults={isForAdults}
                isPrescriptionDrug={isPrescriptionDrug}
              />
              {productBadges ? <PhotoBadgePills productBadges={productBadges} taken={ownBadges} /> : null}
            </View>
          ) : null}
        </Photo>
        <Typography.BodyS
          numberOfLines={nameLines}
          maxFontSizeMultiplier={MAX_SCALE}
          android_hyphenationFrequency="normal"
          style={styles.name}
        >
          {hyphenate(name, Math.floor(LINE_LETTERS / Math.min(getFontScale(), MAX_SCALE)))}
        </Typography.BodyS>
        {subtitle && props.dosing ? (
          <ProductDosingInfo dosing={props.dosing} humanVolume={subtitle} />
        ) : subtitle ? (
          <Typography.BodyXs numberOfLines={1} maxFontSizeMultiplier={MAX_SCALE} style={styles.subtitle}>
            {subtitle}
          </Typography.BodyXs>
        ) : null}
        {accent && !extra ? (
          <Typography.BodyXs numberOfLines={1} maxFontSizeMultiplier={MAX_SCALE} style={styles.accent}>
            {accent}
          </Typography.BodyXs>
        ) : null}
        {productBadges && !accent && !extra ? (
          <NameBadge productBadges={productBadges} maxFontSizeMultiplier={MAX_SCALE} style={styles.line} />
        ) : null}
        {extra ? <View style={styles.extra}>{extra}</View> : null}
      </PressArea>
      {onFavoritePress ? (
        <HeartButton
          isLiked={isFavorite}
          goodsName={name}
          showPetIcon={props.isZooProduct ?? false}
          onPress={onFavoritePress}
          drawnHeight={HEART_BOX}
          containerStyles={styles.heart}
        />
      ) : null}
      {foot}
      <PricePill {...props} testID={combineTestID(testID, 'Pill')} />
    </View>
  );
};

/** So many fit one line on a narrow phone. */
const LINE_LETTERS = 17;

/** So far four lines follow a larger system font without touching the pill. */
const MAX_SCALE = 1.15;

const HEART_BOX = 44;

/** On wide phones the rating would else lie on the goods. */
const CUT_ABOVE = 20;

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface, text}}) => ({
  card: {
    ...components.hidden,
    padding: paddings.x2,
    borderRadius: roundings.x10,
    backgroundColor: surface.surfacePrimary,
  },
  face: {...components.hidden, flex: 1},
  rating: {position: 'absolute', top: paddings.x5, left: paddings.x5},
  badges: {
    ...components.rowAI,
    position: 'absolute',
    left: paddings.x4,
    right: paddings.x4,
    bottom: paddings.x4,
    // The card's own ones stay at the lower edge.
    flexWrap: 'wrap-reverse',
    gap: paddings.x2,
  },
  heart: {position: 'absolute', top: 0, right: 0, width: HEART_BOX, height: HEART_BOX},
  name: {
    paddingTop: paddings.x4,
    paddingHorizontal: paddings.x4,
    variants: {isSoldOut: {true: {color: text.textTertiary}}},
  },
  subtitle: {marginTop: paddings.x1, paddingHorizontal: paddings.x4, color: text.textTertiary},
  line: {marginTop: paddings.x1, paddingHorizontal: paddings.x4},
  accent: {marginTop: paddings.x1, paddingHorizontal: paddings.x4, color: text.textAccentDiscount},
  extra: {marginTop: paddings.x1, paddingHorizontal: paddings.x4},
}));
