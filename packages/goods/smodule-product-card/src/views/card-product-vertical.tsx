import type {PictureSource} from '@lmco/dsgn-sstm';
import {memo} from 'react';
import {describeVolume} from '../card-texts';
import {DEFAULT_VERTICAL_PRODUCT_CARD_HEIGHT} from '../measures';
import {t, tVertical} from '../texts';
import {CardFace, type CardFaceProps} from './card-face';
import {ProductDosingInfo} from './dosing';
import {ProductCentricBar} from './product-centric-bar';
import {ProductOfTheDayBlock} from './product-of-the-day';

export type CardProductVerticalProps = Omit<
  CardFaceProps,
  'subtitle' | 'accent' | 'height' | 'extra' | 'foot' | 'isSoldOut'
> & {
  readonly isActive: boolean;
  readonly humanVolume: string;
  /** The volume says its price too. */
  readonly countTwoOrMore?: boolean;
  /** How strong a medicine is. */
  readonly dosing?: string | undefined;
  /** Roubles. */
  readonly benefit?: number | undefined;
  readonly isProductOfTheDay?: boolean;
  /** Where goods of several stores stand side by side. */
  readonly etaString?: string | undefined;
  readonly retailerLogo?: PictureSource | undefined;
};

/** The card of goods with room for one line more: a dose, a saving, the hours that are left of an offer. */
export const CardProductVertical = memo((props: CardProductVerticalProps) => {
  const {isActive, humanVolume, countTwoOrMore = false, dosing, benefit, price} = props;
  const {isProductOfTheDay = false, etaString, retailerLogo} = props;
  return (
    <CardFace
      {...props}
      isSoldOut={!isActive}
      height={DEFAULT_VERTICAL_PRODUCT_CARD_HEIGHT}
      subtitle={dosing ? '' : describeVolume({price, humanVolume, countTwoOrMore})}
      accent={benefit ? `${tVertical('labels.benefit')} ${t('total', {total: benefit})}` : undefined}
      extra={dosing ? <ProductDosingInfo dosing={dosing} humanVolume={humanVolume} /> : undefined}
      foot={
        isProductOfTheDay ? (
          <ProductOfTheDayBlock />
        ) : etaString ? (
          <ProductCentricBar etaString={etaString} retailerLogo={retailerLogo} />
        ) : undefined
      }
    />
  );
});
