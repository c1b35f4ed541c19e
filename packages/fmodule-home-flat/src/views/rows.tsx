/*
 * Draws the two kinds of rows that carry a shop's goods: a pair of product cards and the header of
 * a category. Everything shown comes from props, and the components hold no state and send no
 * messages. Each is memoised, so a row draws again only when its props change by reference, which
 * matters while a long list scrolls.
 */
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Badge, GoodsPrice, OldPrice, Photo, Typography} from '@lmco/dsgn-sstm/views';
import type {CatalogueProduct} from '@lmco/fmodule-retailer-home';
import {memo, useMemo} from 'react';
import {View} from 'react-native';
import {CARD_HEIGHT, ITEMS_PER_ROW, MIN_HEADER_HEIGHT} from '../rows';
import {t} from '../texts';

const PHOTO_HEIGHT = 160;

type CardProps = {readonly product: CatalogueProduct; readonly isAgeConfirmed: boolean};

// Awaits its feature: smodule-product-card, with which goods can be liked, opened and put into the cart.
const PlainCard = memo(({product, isAgeConfirmed}: CardProps) => {
  // The variant only dims the name. The faded photo and the words in place of the price follow
  // from active directly.
  const {styles, theme} = useStyles(stylesheet, {isSoldOut: !product.active});
  // The old price shows only when it is higher: 120 against 99 shows both, 99 against 99 just one.
  // A discount of 15 becomes a badge with −15%, and 0 gives no badge.
  const {name, humanVolume, price, originalPrice, discountPercent, images, blurredImages, active} = product;
  // Until the age is confirmed, a product that has a blurred picture shows it along with the badge
  // for adults. One without blurred pictures is drawn plainly either way, so this list is also
  // what marks goods as restricted.
  const blurred = isAgeConfirmed ? undefined : blurredImages[0];
  const image = blurred ?? images[0];
  // Keeps one source object for as long as the image stays the same, so the photo doesn't get a
  // new prop at each render. A product without images gives undefined.
  const source = useMemo(() => image && {uri: image.smallUrl}, [image]);
  // The card is one accessible element, so a screen reader meets it as a whole and not as separate
  // texts.
  return (
    <View style={styles.card} accessible testID={`Product.${product.id}`}>
      <Photo source={source} height={PHOTO_HEIGHT} radius={16} isFaded={!active}>
        <View style={styles.badges}>
          {discountPercent > 0 ? (
            <Badge
              content={`−${discountPercent}%`}
              size="m"
              backgroundColor={theme.colors.text.textPrimary}
              textColor={theme.colors.surface.surfacePrimary}
            />
          ) : null}
          {blurred ? (
            <Badge
              content={t('forAdults')}
              size="m"
              backgroundColor={theme.colors.surface.surfacePrimary}
              textColor={theme.colors.text.textPrimary}
            />
          ) : null}
        </View>
      </Photo>
      <View style={styles.texts}>
        <Typography.BodyS numberOfLines={2} style={styles.name}>
          {name}
        </Typography.BodyS>
        <Typography.BodyS numberOfLines={1} style={styles.quiet}>
          {humanVolume}
        </Typography.BodyS>
      </View>
      <View style={styles.price}>
        {active ? (
          <>
            {originalPrice > price ? <OldPrice value={originalPrice} /> : null}
            <GoodsPrice value={price} />
          </>
        ) : (
          <Typography.BodyM style={styles.quiet}>{t('soldOut')}</Typography.BodyM>
        )}
      </View>
    </View>
  );
});

/**
 * The items array is compared by reference: passing a newly built array with the same goods draws
 * the row again.
 */
type RowProps = {readonly items: readonly CatalogueProduct[]; readonly isAgeConfirmed: boolean};

/**
 * An odd number of goods leaves the last row short. With 3 goods the second row has one card, and
 * an empty place with the same flex keeps that card at half the width instead of letting it
 * stretch.
 */
export const ProductsRow = memo(({items, isAgeConfirmed}: RowProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      {items.map(product => (
        <PlainCard key={product.id} product={product} isAgeConfirmed={isAgeConfirmed} />
      ))}
      {items.length < ITEMS_PER_ROW ? <View style={styles.place} /> : null}
    </View>
  );
});

/**
 * The height is worked out beforehand from the length of the title, as the list's offsets are
 * summed from it.
 */
type HeaderProps = {readonly title: string; readonly height: number};

/**
 * Two lines at most and no font scaling keep the title within that height, which can't grow with
 * the text. A title of 20 characters gets 48, one of 30 gets 2 × 24 + 24 = 72.
 */
export const SectionHeaderItem = memo(({title, height}: HeaderProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View
      accessible
      role="heading"
      aria-label={t('accessibility.taxonLabel', {name: title})}
      style={[styles.header, {height: Math.max(height, MIN_HEADER_HEIGHT)}]}
    >
      <Typography.H4Bold numberOfLines={2} allowFontScaling={false}>
        {title}
      </Typography.H4Bold>
    </View>
  );
});

/**
 * The texts take up the free space and the price has a fixed height, so prices line up at the
 * bottom of neighbouring cards however long the names are. The badges lie over the photo and take
 * no room of their own.
 */
const stylesheet = createStyleSheet(({components, paddings, roundings, colors}) => ({
  row: {
    flexDirection: 'row',
    gap: paddings.x4,
    height: CARD_HEIGHT,
    marginBottom: paddings.x4,
    marginHorizontal: paddings.x4,
  },
  place: {flex: 1},
  card: {
    ...components.hidden,
    flex: 1,
    padding: paddings.x2,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  badges: {
    position: 'absolute',
    left: paddings.x4,
    bottom: paddings.x4,
    flexDirection: 'row',
    gap: paddings.x2,
  },
  texts: {flex: 1, gap: paddings.x1, paddingTop: paddings.x4, paddingHorizontal: paddings.x4},
  name: {variants: {isSoldOut: {true: {color: colors.text.textTertiary}}}},
  quiet: {color: colors.text.textTertiary},
  price: {...components.rowAI, gap: paddings.x2, height: 40, paddingHorizontal: paddings.x4},
  header: {justifyContent: 'flex-end', paddingTop: 8, paddingBottom: 12, paddingHorizontal: paddings.x8},
}));
