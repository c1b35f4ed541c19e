import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {
  ButtonCounter,
  ButtonDefault,
  GoodsPrice,
  OldPrice,
  Photo,
  PressArea,
  ShopEmblem,
  Typography,
  usePicture,
} from '@lmco/dsgn-sstm/views';
import {useInCartAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {EProductSource, EProductSourceType} from '@lmco/smodule-analytics';
import {HeartView} from '@lmco/smodule-favorites/views';
import {describeCard, getPriceButtonData, getSubtitle} from '@lmco/smodule-product-card';
import {useCartActions, useCartPacks} from '@lmco/smodule-product-operations/views';
import {bindUnits, getShownImages} from '@lmco/smodule-products';
import {memo} from 'react';
import {View} from 'react-native';
import {useHeartIcons} from '../../views/use-heart-icons';
import type {WishlistProduct} from '../rows';
import {ITEM_HEIGHT} from '../rows';
import {t} from '../texts';
import type {WishlistControls} from './use-wishlist-controls';

type Props = {
  readonly item: WishlistProduct;
  readonly controls: WishlistControls;
  readonly isAgeConfirmed: boolean;
};

const place = {source: EProductSource.FavouritesWishlist, sourceType: EProductSourceType.Listing};

/** A product of the wishlist, with buttons to buy it or to find it elsewhere. */
export const WishlistItem = memo(({item, controls, isAgeConfirmed}: Props) => {
  const {product, isInStock, appearance} = item;
  const {name, price, originalPrice, discountPercent, retailerName} = product;
  const {styles} = useStyles(stylesheet, {isSoldOut: !isInStock});
  const packs = useCartPacks(product);
  const actions = useCartActions(product, place);
  const {sizedName, quantityLabel, total} = getPriceButtonData(product, packs);
  const announced = useInCartAnnounce(packs > 0, quantityLabel, total);
  const addOne = announced(actions.addOne);
  const subtitle = getSubtitle(product, packs);
  const oldPrice = originalPrice > price ? originalPrice : undefined;
  const address = getShownImages(product, isAgeConfirmed)[0]?.smallUrl;
  const photo = usePicture(address, PHOTO_SIZE);
  const card = {name, subtitle, price, oldPrice, discount: discountPercent, isSoldOut: !isInStock};
  return (
    <View style={styles.row} testID={`Wish.${product.id}`}>
      <PressArea
        aria-label={[describeCard(card), retailerName].filter(Boolean).join(', ')}
        onPress={() => controls.onCardPress(product)}
        style={styles.card}
        testID={`Wish.${product.id}.Open`}
      >
        <View>
          <Photo source={photo} width={PHOTO_SIZE} isFaded={!isInStock} />
          <ShopEmblem
            uri={appearance.miniLogoImage}
            color={appearance.backgroundColor}
            size={28}
            hasBorder
            style={styles.emblem}
          />
        </View>
        <View style={styles.texts}>
          <Typography.BodyM numberOfLines={isInStock ? 2 : 1} maxFontSizeMultiplier={1.2} style={styles.name}>
            {bindUnits(name)}
          </Typography.BodyM>
          {isInStock ? (
            <>
              <Typography.BodyS numberOfLines={1} maxFontSizeMultiplier={1.2} style={styles.quiet}>
                {subtitle}
              </Typography.BodyS>
              <View style={styles.price} aria-hidden>
                <GoodsPrice value={price} />
                {oldPrice ? <OldPrice value={oldPrice} /> : null}
              </View>
            </>
          ) : (
            <Typography.BodyS maxFontSizeMultiplier={1.2} style={styles.soldOut}>
              {t('wishlistItem.outOfStock')}
            </Typography.BodyS>
          )}
        </View>
      </PressArea>
      <View style={styles.heart}>
        <HeartView
          product={product}
          goodsName={sizedName}
          analyticParams={place}
          {...useHeartIcons(product.storeId)}
          testID={`Wish.${product.id}`}
        />
      </View>
      <View style={styles.controls}>
        {!isInStock ? (
          <>
            <ButtonDefault
              size="s"
              buttonStyle="secondary"
              title={t('wishlistItem.similarButtonText')}
              onPress={() => controls.onSimilarProductsPress(product)}
            />
            <ButtonDefault
              size="s"
              buttonStyle="secondary"
              title={t('wishlistItem.otherStoreButtonText')}
              onPress={() => controls.onOtherStoresPress(product)}
            />
          </>
        ) : packs > 0 ? (
          <View style={styles.counter}>
            <ButtonCounter
              size="s"
              buttonLabel={quantityLabel}
              onAddOne={addOne}
              onRemoveOne={announced(actions.removeOne)}
            />
          </View>
        ) : (
          <ButtonDefault
            size="s"
            buttonStyle="secondary"
            title={t('wishlistItem.cartButtonText')}
            accessibilityLabel={`${t('wishlistItem.cartButtonText')}: ${sizedName}`}
            onPress={addOne}
            prefixTestID={`Wish.${product.id}.Add`}
          />
        )}
      </View>
    </View>
  );
});

const PHOTO_SIZE = 112;
const HEART_SIZE = 32;

const stylesheet = createStyleSheet(({colors, components, paddings}) => ({
  row: {height: ITEM_HEIGHT, paddingHorizontal: paddings.x8, paddingTop: paddings.x6},
  card: {
    ...components.row,
    alignItems: 'flex-start',
    gap: paddings.x6,
    height: ITEM_HEIGHT - 2 * paddings.x6,
  },
  emblem: {position: 'absolute', right: -6, bottom: -6},
  texts: {flex: 1, gap: paddings.x1},
  name: {
    marginRight: HEART_SIZE,
    variants: {isSoldOut: {true: {color: colors.text.textTertiary}}},
  },
  quiet: {color: colors.text.textTertiary},
  price: {...components.rowAI, gap: paddings.x3},
  soldOut: {color: colors.text.textNegative},
  heart: {
    position: 'absolute',
    top: paddings.x6,
    right: paddings.x8 - paddings.x2,
    alignItems: 'center',
    width: HEART_SIZE,
  },
  controls: {
    position: 'absolute',
    left: paddings.x8 + PHOTO_SIZE + paddings.x6,
    right: paddings.x8,
    bottom: paddings.x8,
    alignItems: 'flex-start',
    gap: paddings.x3,
  },
  counter: {width: 112},
}));
