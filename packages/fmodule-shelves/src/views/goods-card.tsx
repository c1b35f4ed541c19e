import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {
  Badge,
  GoodsPrice,
  Photo,
  Rectangle,
  ScalingArea,
  ShopEmblem,
  Typography,
  useShelfItemWidth,
} from '@lmco/dsgn-sstm/views';
import {useImageAdultAlco} from '@lmco/smodule-adult/views';
import type {Product} from '@lmco/smodule-products';
import type {Store} from '@lmco/smodule-stores';
import {memo, useMemo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

const GOODS_CARD_HEIGHT = 224;

/** Three fill a shelf, and the fourth looks in. */
export const useGoodsCardWidth = () => useShelfItemWidth(3);

type Props = {
  readonly goods: Product;
  /** Its place on the shelf. */
  readonly index: number;
  readonly width: number;
  readonly store?: Store | undefined;
  readonly onPress: (goods: Product, index: number) => void;
};

// Awaits its feature: smodule-product-card, with whose small card goods can be put into the cart right here. It takes the
// place of this whole file.
export const GoodsCard = memo(({goods, index, width, store, onPress}: Props) => {
  const {styles, theme} = useStyles(stylesheet, {isSoldOut: !goods.active});
  const {name, humanVolume, price, discountPercent, active, isAdult, images, blurredImages} = goods;
  const chooseImage = useImageAdultAlco();
  const source = useMemo(
    () => chooseImage(isAdult, images[0]?.previewUrl, blurredImages[0]?.previewUrl),
    [chooseImage, isAdult, images, blurredImages],
  );
  const emblem = store?.retailer.appearance;
  const mark = useMemo(() => emblem && {uri: emblem.miniLogoImage}, [emblem]);
  return (
    <ScalingArea
      onPress={() => onPress(goods, index)}
      style={[styles.card, {width}]}
      testID={`Goods.${goods.id}`}
    >
      <View>
        <Photo source={source} width={width} radius={16} isFaded={!active}>
          {emblem && mark ? (
            <ShopEmblem
              source={mark}
              color={emblem.backgroundColor}
              size={24}
              accessibilityLabel={store.retailer.name}
              style={styles.emblem}
            />
          ) : null}
          {discountPercent > 0 ? (
            <View style={styles.badge}>
              <Badge
                content={`−${discountPercent}%`}
                size="m"
                backgroundColor={theme.colors.text.textPrimary}
                textColor={theme.colors.text.inverseTextPrimary}
              />
            </View>
          ) : null}
        </Photo>
        <View style={styles.texts}>
          <Typography.BodyS numberOfLines={2} style={styles.name}>
            {name}
          </Typography.BodyS>
          <Typography.BodyS numberOfLines={1} style={styles.quiet}>
            {humanVolume}
          </Typography.BodyS>
        </View>
      </View>
      <View style={styles.price}>
        {active ? (
          <GoodsPrice value={price} />
        ) : (
          <Typography.BodyS style={styles.quiet}>{t('soldOut')}</Typography.BodyS>
        )}
      </View>
    </ScalingArea>
  );
});

/** In place of a card. Stands inside a `Skeleton`. */
export const GoodsCardSkeleton = () => {
  const {styles, theme} = useStyles(stylesheet);
  const width = useGoodsCardWidth();
  return (
    <View style={[styles.card, {width}]}>
      <View>
        <Rectangle width={width} height={width} radius={theme.roundings.x8} />
        <Rectangle width="90%" height={12} radius={4} marginTop={8} />
        <Rectangle width="60%" height={12} radius={4} marginTop={4} />
        <Rectangle width="40%" height={12} radius={4} marginTop={4} />
      </View>
      <Rectangle width={width} height={36} radius={theme.roundings.Rounded} />
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  card: {justifyContent: 'space-between', height: GOODS_CARD_HEIGHT},
  emblem: {position: 'absolute', top: paddings.x3, left: paddings.x3},
  badge: {position: 'absolute', bottom: paddings.x3, left: paddings.x3},
  texts: {paddingTop: paddings.x3, paddingHorizontal: paddings.x2},
  name: {variants: {isSoldOut: {true: {color: colors.text.textTertiary}}}},
  quiet: {color: colors.text.textTertiary},
  price: {
    justifyContent: 'center',
    height: 36,
    paddingHorizontal: paddings.x5,
    borderRadius: roundings.Rounded,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
}));
