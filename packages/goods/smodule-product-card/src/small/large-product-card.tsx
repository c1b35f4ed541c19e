import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {NumberFormatter} from '@lmco/utils-formatters';
import {memo} from 'react';
import {View} from 'react-native';
import {getScore} from '../card-texts';
import {LARGE_CARD_HEIGHT} from '../measures';
import {tCard as t} from '../texts';
import {PricePill} from '../views/price-pill';
import {getParts, type SmallProps} from './card-parts';
import {SmallPhoto} from './small-photo';

export type LargeProductCardProps = SmallProps & {
  /** "25.12" */
  readonly discountEndsAt?: string;
};

const PHOTO = 118;

/** One product across the whole list, where it alone is the point. */
export const LargeProductCard = memo((props: LargeProductCardProps) => {
  const {product, isAgeConfirmed = false, retailer, discountEndsAt, testID} = props;
  const {name, price, originalPrice, active, score} = product;
  const {styles} = useStyles(stylesheet, {isSoldOut: !active});
  const {face, subtitle, pill} = getParts(props);
  const savings = active ? originalPrice - price : 0;
  const benefit = [
    savings > 0 && t('savings', {savings: NumberFormatter.format(savings)}),
    savings > 0 && discountEndsAt && t('discountEndsAt', {discountEndsAt}),
  ];
  return (
    <View testID={testID} style={styles.card}>
      <PressArea {...face} style={styles.face}>
        <SmallPhoto
          product={product}
          isAgeConfirmed={isAgeConfirmed}
          retailer={retailer}
          width={PHOTO}
          radius={16}
        />
        <View style={styles.texts}>
          <Typography.BodyS numberOfLines={2} maxFontSizeMultiplier={1.1} style={styles.name}>
            {name}
          </Typography.BodyS>
          <Typography.BodyS numberOfLines={1} maxFontSizeMultiplier={1.1} style={styles.quiet}>
            {[subtitle, getScore(score)].filter(Boolean).join(t('dot'))}
          </Typography.BodyS>
          {savings > 0 ? (
            <Typography.BodyS numberOfLines={1} maxFontSizeMultiplier={1.1} style={styles.savings}>
              {benefit.filter(Boolean).join(' ')}
            </Typography.BodyS>
          ) : null}
        </View>
      </PressArea>
      <View style={styles.foot}>
        <PricePill {...pill} size="m" />
      </View>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface, text}}) => ({
  card: {
    ...components.hidden,
    height: LARGE_CARD_HEIGHT,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: surface.surfacePrimary,
  },
  face: {...components.row, gap: paddings.x6},
  texts: {flex: 1, gap: paddings.x1},
  name: {variants: {isSoldOut: {true: {color: text.textTertiary}}}},
  quiet: {color: text.textTertiary},
  savings: {color: text.textAccentDiscount},
  foot: {
    position: 'absolute',
    left: paddings.x8 + PHOTO + paddings.x6,
    right: paddings.x8,
    bottom: paddings.x8,
  },
}));
