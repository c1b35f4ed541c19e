import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {
  ButtonDefault,
  GoodsPrice,
  HeartButton,
  OldPrice,
  Photo,
  PressArea,
  ShopEmblem,
  Typography,
} from '@lmco/dsgn-sstm/views';
import type {Product} from '@lmco/smodule-products';
import {getShownImages} from '@lmco/smodule-products';
import {memo, useMemo} from 'react';
import {View} from 'react-native';
import {describeCard, getSubtitle} from '../card-texts';
import {CartController, type CartControllerProps} from '../controls/cart-controller';
import {HORIZONTAL_PRODUCT_CARD_HEIGHT_WITH_UGC} from '../measures';
import {getPillNumbers} from '../pill';
import {t} from '../texts';
import {PhotoBadges} from '../views/photo-badges';

/** A product as the favourites prepare it. */
export type FavoriteItem = {
  /** One product may stand in several lists. */
  readonly uniqId: string;
  readonly product: Product;
  readonly isInStock: boolean;
  readonly isInOtherRetailers: boolean;
  readonly isLiked: boolean;
  readonly storeId: number;
  /** Packs in the cart. */
  readonly count: number;
  readonly quantityLabel: string;
  readonly retailerAppearance: {readonly backgroundColor: string; readonly miniLogoImage: string};
  readonly vertical?: string | null | undefined;
};

export type FavoriteProductCardProps = Pick<CartControllerProps, 'onAddOnePress' | 'onRemoveOnePress'> & {
  readonly item: FavoriteItem;
  readonly isFirst: boolean;
  readonly isLast: boolean;
  readonly isAgeConfirmed: boolean;
  readonly onCardPress: (item: FavoriteItem) => void;
  /** The heart. */
  readonly onControllerPress: (item: FavoriteItem) => void;
  readonly onOtherStoresPress: (sku: string) => void;
  readonly onSimilarProductsPress: (productId: string) => void;
};

/** What the card shows: anything else that is new about its item needs no new draw. */
const getShown = ({item, isFirst, isLast, isAgeConfirmed}: FavoriteProductCardProps) => [
  item.product.id,
  item.product.price,
  item.product.originalPrice,
  item.quantityLabel,
  item.count,
  item.isLiked,
  item.isInStock,
  item.isInOtherRetailers,
  isFirst,
  isLast,
  isAgeConfirmed,
];

const areSame = (before: FavoriteProductCardProps, now: FavoriteProductCardProps): boolean => {
  const shown = getShown(before);
  return getShown(now).every((value, place) => value === shown[place]);
};

/** A row of the favourites: whose product it is, what it costs now, and how many are in the cart. */
export const FavoriteProductCard = memo((props: FavoriteProductCardProps) => {
  const {item, isFirst, isLast, isAgeConfirmed, onAddOnePress, onRemoveOnePress} = props;
  const {product, isInStock, isInOtherRetailers, isLiked, count, quantityLabel, retailerAppearance} = item;
  const {id, sku, name, discountPercent, isAdult} = product;
  const {price, isFrom, oldPrice} = getPillNumbers(product, 0);
  const {styles} = useStyles(stylesheet, {isFirst, isLast, isInStock});
  const address = getShownImages(product, isAgeConfirmed)[0]?.previewUrl;
  const photo = useMemo(() => (address ? {uri: address} : undefined), [address]);
  const {miniLogoImage, backgroundColor} = retailerAppearance;
  const logo = useMemo(() => (miniLogoImage ? {uri: miniLogoImage} : undefined), [miniLogoImage]);
  const subtitle = getSubtitle(product, count);
  const discount = isInStock ? discountPercent : 0;
  return (
    <View style={styles.row} testID={`Favorite.${id}`}>
      <PressArea
        aria-label={describeCard({name, subtitle, price, isFrom, oldPrice, discount, isSoldOut: !isInStock})}
        onPress={() => props.onCardPress(item)}
        style={styles.face}
      >
        <Photo source={photo} width={PHOTO_WIDTH} height="100%" radius={16} isFaded={!isInStock}>
          <ShopEmblem source={logo} color={backgroundColor} size={28} hasRim style={styles.logo} />
          <View style={styles.badges}>
            <PhotoBadges discountPercent={discount} isForAdults={isAdult && !isAgeConfirmed} />
          </View>
        </Photo>
        <View style={styles.texts}>
          <Typography.BodyM numberOfLines={2} maxFontSizeMultiplier={1.2} style={styles.name}>
            {name}
          </Typography.BodyM>
          <Typography.BodyS numberOfLines={1} maxFontSizeMultiplier={1.2} style={styles.quiet}>
            {subtitle}
          </Typography.BodyS>
          {isInStock ? (
            <View style={styles.prices}>
              {oldPrice ? <OldPrice value={oldPrice} /> : null}
              <GoodsPrice value={price} isFrom={isFrom} />
            </View>
          ) : (
            <Typography.BodyS style={styles.quiet}>{t('soldOut')}</Typography.BodyS>
          )}
        </View>
      </PressArea>
      <HeartButton
        isLiked={isLiked}
        onPress={() => props.onControllerPress(item)}
        containerStyles={styles.heart}
      />
      <View style={styles.control}>
        {isInStock ? (
          <CartController
            productId={id}
            count={count}
            quantityLabel={quantityLabel}
            onAddOnePress={onAddOnePress}
            onRemoveOnePress={onRemoveOnePress}
          />
        ) : (
          <ButtonDefault
            size="s"
            buttonStyle="secondary"
            title={t(isInOtherRetailers ? 'inOtherStores' : 'similar')}
            onPress={() =>
              isInOtherRetailers ? props.onOtherStoresPress(sku) : props.onSimilarProductsPress(id)
            }
          />
        )}
      </View>
    </View>
  );
}, areSame);

const PHOTO_WIDTH = 128;
const HEART = 24;

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface, text}}) => ({
  row: {
    ...components.hidden,
    height: HORIZONTAL_PRODUCT_CARD_HEIGHT_WITH_UGC,
    paddingVertical: paddings.x4,
    paddingHorizontal: paddings.x4,
    backgroundColor: surface.surfacePrimary,
    variants: {
      isFirst: {true: {borderTopLeftRadius: roundings.x10, borderTopRightRadius: roundings.x10}},
      isLast: {true: {borderBottomLeftRadius: roundings.x10, borderBottomRightRadius: roundings.x10}},
    },
  },
  face: {...components.row, flex: 1, gap: paddings.x6},
  logo: {position: 'absolute', top: paddings.x3, left: paddings.x3},
  badges: {
    ...components.rowAI,
    position: 'absolute',
    left: paddings.x3,
    bottom: paddings.x3,
    gap: paddings.x2,
  },
  texts: {flex: 1, gap: paddings.x1, paddingTop: paddings.x2, paddingRight: HEART + paddings.x8},
  name: {variants: {isInStock: {false: {color: text.textTertiary}}}},
  quiet: {color: text.textTertiary},
  prices: {...components.row, alignItems: 'baseline', gap: paddings.x2, marginTop: paddings.x1},
  heart: {position: 'absolute', top: paddings.x6, right: paddings.x6},
  control: {position: 'absolute', bottom: paddings.x6, left: PHOTO_WIDTH + paddings.x4 + paddings.x6},
}));
