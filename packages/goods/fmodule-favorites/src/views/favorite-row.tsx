import {createStyleSheet, getFontScale, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {
  AnimatedHeartButton,
  ButtonCounter,
  ButtonDefault,
  ButtonRound,
  GoodsPrice,
  OldPrice,
  Photo,
  PressArea,
  ShopEmblem,
  Typography,
  usePicture,
} from '@lmco/dsgn-sstm/views';
import {useInCartAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {PharmBadge} from '@lmco/smodule-badges/views';
import type {FavoritesLineItem} from '@lmco/smodule-favorites';
import {describeCard, formatScore, getPriceButtonData, getSubtitle} from '@lmco/smodule-product-card';
import {RatingLine} from '@lmco/smodule-product-card/views';
import {bindUnits, getShownImages} from '@lmco/smodule-products';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {useHeartIcons} from './use-heart-icons';
import type {TabControls} from './use-tab-controls';

/** Handlers for the buttons of a row. */
export type RowControls = Pick<
  TabControls,
  | 'onCardPress'
  | 'onOtherStoresPress'
  | 'onControllerPress'
  | 'onSimilarProductsPress'
  | 'onAddOnePress'
  | 'onRemoveOnePress'
>;

export type FavoriteRowProps = {
  readonly item: FavoritesLineItem;
  readonly controls: RowControls;
  readonly isAgeConfirmed: boolean;
  readonly isFirst: boolean;
  readonly isLast: boolean;
};

/** A product and its retailer. The buttons lie next to the pressable card, not inside it. */
export const FavoriteRow = memo(({item, controls, isAgeConfirmed, isFirst, isLast}: FavoriteRowProps) => {
  const {product, count, quantityLabel, isInStock, isLiked, isInOtherRetailers, retailerAppearance} = item;
  const {id, sku, name, discountPercent, scoreDetails, retailerName} = product;
  const {sizedName, price, isMinimumPrice, oldPrice} = getPriceButtonData(product, 0);
  const {styles} = useStyles(stylesheet, {isFirst, isLast, isSoldOut: !isInStock});
  const announced = useInCartAnnounce(count > 0, quantityLabel, getPriceButtonData(product, count).total);
  const addOne = announced(() => controls.onAddOnePress(id));
  const subtitle = getSubtitle(product, count);
  const score = isInStock ? formatScore(product.score) : '';
  const address = getShownImages(product, isAgeConfirmed)[0]?.smallUrl;
  const photo = usePicture(address, PHOTO_SIZE);
  return (
    <View style={styles.row} testID={`Favorite.${id}`}>
      <PressArea
        role="button"
        aria-label={[
          describeCard({
            name,
            subtitle,
            price,
            isMinimumPrice,
            oldPrice,
            discount: discountPercent,
            score,
            isSoldOut: !isInStock,
            badges: product.isPrescriptionDrug ? [t('byPrescription')] : [],
          }),
          retailerName,
        ].join(', ')}
        onPress={() => controls.onCardPress(id)}
        style={styles.card}
        testID={`Favorite.${id}.Open`}
      >
        <Photo source={photo} width={PHOTO_SIZE} isFaded={!isInStock} />
        <View style={styles.texts}>
          <Typography.BodyM numberOfLines={getFontScale() > 1 ? 3 : 2} style={styles.name}>
            {bindUnits(name)}
          </Typography.BodyM>
          <View style={styles.about}>
            <Typography.BodyS numberOfLines={1} style={styles.subtitle}>
              {subtitle}
            </Typography.BodyS>
            {score ? (
              <RatingLine
                score={score}
                commentCount={scoreDetails?.commentCount ? String(scoreDetails.commentCount) : undefined}
              />
            ) : null}
            {product.isPrescriptionDrug ? <PharmBadge /> : null}
          </View>
          <View style={styles.price} aria-hidden>
            {isInStock ? (
              <>
                <GoodsPrice value={price} isMinimumPrice={isMinimumPrice} />
                {oldPrice ? <OldPrice value={oldPrice} /> : null}
              </>
            ) : (
              <Typography.BodyS style={styles.soldOut}>{t('soldOut')}</Typography.BodyS>
            )}
          </View>
        </View>
      </PressArea>
      <PressArea
        aria-label={t('accessibility.otherStores', {name: retailerName ?? ''})}
        isDisabled={!isInOtherRetailers}
        drawnHeight={LOGO_SIZE}
        onPress={() => controls.onOtherStoresPress(sku)}
        style={styles.emblem}
        testID={`Favorite.${id}.OtherStores`}
      >
        <ShopEmblem
          uri={retailerAppearance.miniLogoImage}
          color={retailerAppearance.backgroundColor}
          size={LOGO_SIZE}
          hasBorder
        />
      </PressArea>
      <View style={styles.heart}>
        <AnimatedHeartButton
          isLiked={isLiked}
          goodsName={sizedName}
          {...useHeartIcons(item.storeId)}
          onPress={() => controls.onControllerPress(id)}
          prefixTestID={`Favorite.${id}.LikeButton`}
        />
      </View>
      <View style={styles.control}>
        {!isInStock ? (
          <ButtonDefault
            size="s"
            buttonStyle="secondary"
            title={t('similar')}
            onPress={() => controls.onSimilarProductsPress(id)}
          />
        ) : count > 0 ? (
          <View style={styles.counter}>
            <ButtonCounter
              size="s"
              buttonLabel={quantityLabel}
              onAddOne={addOne}
              onRemoveOne={announced(() => controls.onRemoveOnePress(id))}
            />
          </View>
        ) : (
          <ButtonRound
            size="s"
            style="secondary"
            icon={IconNames.linePlus16}
            accessibilityLabel={t('accessibility.add', {name: sizedName})}
            onPress={addOne}
            prefixTestID={`Favorite.${id}.Plus`}
          />
        )}
      </View>
    </View>
  );
});

const PHOTO_SIZE = 72;
const LOGO_SIZE = 28;
const BUTTON_SIZE = 32;

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  row: {
    paddingVertical: paddings.x5,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {
      isFirst: {
        true: {
          paddingTop: paddings.x8,
          borderTopLeftRadius: roundings.x10,
          borderTopRightRadius: roundings.x10,
        },
      },
      isLast: {
        true: {
          paddingBottom: paddings.x8,
          borderBottomLeftRadius: roundings.x10,
          borderBottomRightRadius: roundings.x10,
        },
      },
    },
  },
  card: {...components.row, gap: paddings.x8, paddingHorizontal: paddings.x8},
  texts: {flex: 1},
  name: {
    marginRight: BUTTON_SIZE + paddings.x4,
    variants: {isSoldOut: {true: {color: colors.text.textTertiary}}},
  },
  about: {
    ...components.rowAI,
    flexWrap: 'wrap',
    columnGap: paddings.x4,
    marginTop: paddings.x1,
    marginRight: BUTTON_SIZE,
  },
  subtitle: {flexShrink: 1, color: colors.text.textTertiary},
  price: {...components.rowAI, gap: paddings.x3, height: BUTTON_SIZE, marginTop: paddings.x4},
  soldOut: {color: colors.text.textNegative},
  emblem: {
    position: 'absolute',
    left: paddings.x8 + PHOTO_SIZE + 6 - LOGO_SIZE,
    top: paddings.x5 + PHOTO_SIZE + 6 - LOGO_SIZE,
    variants: {isFirst: {true: {top: paddings.x8 + PHOTO_SIZE + 6 - LOGO_SIZE}}},
  },
  heart: {
    position: 'absolute',
    top: paddings.x5,
    right: paddings.x8,
    alignItems: 'center',
    width: BUTTON_SIZE,
    variants: {isFirst: {true: {top: paddings.x8}}},
  },
  control: {
    position: 'absolute',
    right: paddings.x8,
    bottom: paddings.x5,
    variants: {isLast: {true: {bottom: paddings.x8}}},
  },
  counter: {width: 112},
}));
