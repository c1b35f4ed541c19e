import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Photo, PressArea, ShowAllCard, Typography} from '@lmco/dsgn-sstm/views';
import {useCheckAdult} from '@lmco/smodule-adult/views';
import {EXTRA_SMALL_PRODUCT_CARD_HEIGHT, formatScore} from '@lmco/smodule-product-card';
import {type CardRetailer, CartSmallGoodsCard, SmallCard} from '@lmco/smodule-product-card/views';
import {memo, useCallback} from 'react';
import type {AdsFlags} from '../../flags';
import type {AdsProduct} from '../../items';
import type {ClickOutItem} from '../content';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {t} from '../texts';
import {useAdsCard} from './use-card';

type CardProps<Item> = {
  readonly item: Item;
  readonly index: number;
  readonly flags: AdsFlags;
  readonly dispatch: (message: Msg) => void;
  readonly width: number;
};

export type ProductProps = CardProps<AdsProduct> & {
  readonly size: 's' | 'xs' | 'xxs';
  /** Set if the shelf has products from several stores. */
  readonly retailer: CardRetailer | undefined;
};

/**
 * A usual product card. Its plus button adds to the cart of the product's store, or to the order whose screen
 * contains the shelf.
 */
export const ProductCard = memo(({item, index, flags, dispatch, size, width, retailer}: ProductProps) => {
  const {place, press, add} = useAdsCard(item, index, flags, dispatch);
  const isCheckNeeded = useCheckAdult();
  const card = {
    product: item,
    productBadges: item.productBadges,
    score: formatScore(item.score),
    size,
    width,
    onPress: press,
    testID: `AdsGoods.${item.id}`,
  };
  return flags.additionalOrderParams ? (
    <SmallCard {...card} isAgeConfirmed={!isCheckNeeded} onPlusPress={add} />
  ) : (
    <CartSmallGoodsCard {...card} place={place} retailer={retailer} />
  );
});

/** A card with a link, so it has no price and no plus button. */
export const ClickOutCard = memo(({item, index, dispatch, width}: CardProps<ClickOutItem>) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressArea
      aria-label={`${item.titleText}. ${item.text}`}
      onPress={() => dispatch(msgs.cardPressed(index))}
      style={[styles.card, {width}]}
      testID={`AdsClickOut.${item.id}`}
    >
      <Photo source={item.image} width={width} height={CLICK_OUT_PHOTO_HEIGHT} radius={16} />
      <Typography.BodySBold numberOfLines={2} maxFontSizeMultiplier={MAX_FONT_SCALE} style={styles.title}>
        {item.titleText}
      </Typography.BodySBold>
      <Typography.BodyXs numberOfLines={2} maxFontSizeMultiplier={MAX_FONT_SCALE} style={styles.text}>
        {item.text}
      </Typography.BodyXs>
    </PressArea>
  );
});

export const MoreCard = ({dispatch}: Pick<CardProps<unknown>, 'dispatch'>) => {
  const press = useCallback(() => dispatch(msgs.headerPressed('More')), [dispatch]);
  return <ShowAllCard title={t('showAllProducts')} onPress={press} testID="AdsGoods.More" />;
};

const CLICK_OUT_PHOTO_HEIGHT = 104;
/** Limit for larger system fonts, so that four lines fit below the photo. */
const MAX_FONT_SCALE = 1.1;

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  card: {height: EXTRA_SMALL_PRODUCT_CARD_HEIGHT, gap: paddings.x2},
  title: {paddingHorizontal: paddings.x2},
  text: {paddingHorizontal: paddings.x2, color: colors.text.textTertiary},
}));
