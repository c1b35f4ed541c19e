import type {PictureSource} from '@lmco/dsgn-sstm';
import type {ProductBadgeSet} from '@lmco/smodule-products';
import {EPriceType} from '@lmco/smodule-products';
import {NumberFormatter, writeQuantity} from '@lmco/utils-formatters';
import {memo, useMemo} from 'react';
import {GOODS_CARD_HEIGHT, GOODS_CARD_HEIGHT_WITH_ETA} from '../measures';
import {t} from '../texts';
import {CardFace} from '../views/card-face';
import {ProductCentricBar} from '../views/product-centric-bar';

type OnId = (product: {readonly id: string}) => void;

export type ProductCardRedesignProps = {
  readonly id: string;
  readonly name: string;
  readonly image?: PictureSource | undefined;
  /** Roubles for a pack. */
  readonly price: number;
  readonly originalPrice: number;
  /** Roubles for a kilogram of weighed goods. */
  readonly unitPrice?: number | undefined;
  readonly priceType?: string | undefined;
  readonly discount?: number | undefined;
  /** Of what is in the cart; before that, of one pack. */
  readonly quantityLabel: string;
  readonly packs: number;
  readonly maxPerOrder?: number | null | undefined;
  readonly productBadges?: ProductBadgeSet | null | undefined;
  readonly isShowTopBadges?: boolean | undefined;
  readonly isFavorite?: boolean | undefined;
  readonly isShowLikeButton?: boolean | undefined;
  readonly isPrescriptionDrug?: boolean | undefined;
  readonly isZooProduct?: boolean | undefined;
  /** Goods of several stores stand side by side: the card says when it comes and from whom. */
  readonly isProductCentric?: boolean | undefined;
  readonly isBigCard?: boolean | undefined;
  readonly width?: number | undefined;
  readonly etaString?: string | undefined;
  readonly onDemand?: boolean | undefined;
  readonly retailerName?: string | undefined;
  readonly retailerLogoUri?: string | undefined;
  readonly onPressCard?: (() => void) | undefined;
  readonly onToggleFavorites?: (() => void) | undefined;
  readonly onPlusPress?: OnId | undefined;
  readonly onMinusPress?: OnId | undefined;
  readonly onSetCount?: ((...amount: never[]) => void) | undefined;
  readonly onInputPress?: (() => void) | undefined;
  readonly onImageLoadError?: (() => void) | undefined;
  readonly testID?: string | undefined;
};

const describeVolume = ({priceType, unitPrice, quantityLabel}: ProductCardRedesignProps): string =>
  priceType === EPriceType.PER_KILO && unitPrice
    ? t('pricePerVolume', {price: NumberFormatter.format(unitPrice), volume: writeQuantity({priceType}, 1)})
    : quantityLabel;

/** The card of redesigned lists, which name each of its values. */
export const ProductCardRedesign = memo((props: ProductCardRedesignProps) => {
  const {id, price, originalPrice, packs, retailerLogoUri, etaString, isProductCentric = false} = props;
  const {isShowLikeButton = false, onPlusPress, onMinusPress, onToggleFavorites} = props;
  const logo = useMemo(() => (retailerLogoUri ? {uri: retailerLogoUri} : undefined), [retailerLogoUri]);
  const hasEta = isProductCentric && Boolean(etaString);
  return (
    <CardFace
      name={props.name}
      subtitle={describeVolume(props)}
      image={props.image}
      price={price}
      oldPrice={originalPrice > price ? originalPrice : undefined}
      packs={packs}
      quantityLabel={props.quantityLabel}
      total={price * packs}
      discount={props.discount}
      isPrescriptionDrug={props.isPrescriptionDrug}
      productBadges={props.productBadges}
      isFavorite={props.isFavorite}
      width={props.width}
      height={hasEta ? GOODS_CARD_HEIGHT_WITH_ETA : GOODS_CARD_HEIGHT}
      foot={hasEta ? <ProductCentricBar etaString={etaString ?? ''} retailerLogo={logo} /> : undefined}
      onPress={props.onPressCard}
      onPlusPress={onPlusPress && (() => onPlusPress({id}))}
      onMinusPress={onMinusPress && (() => onMinusPress({id}))}
      onAmountPress={props.onInputPress}
      onFavoritePress={isShowLikeButton ? onToggleFavorites : undefined}
      onImageLoadError={props.onImageLoadError}
      testID={props.testID}
    />
  );
});
