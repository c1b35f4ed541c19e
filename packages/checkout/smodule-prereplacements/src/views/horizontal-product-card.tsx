import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {HorizontalProductCardProps} from '../card';
import {t} from '../texts';
import {PrereplacementChoice} from './choice';
import {ProductCountShield} from './product-count-shield';
import {PrereplacementsProductImage} from './product-image';

type Props = HorizontalProductCardProps & {
  /** Shown above a list of substitutes, where the customer is already choosing. */
  readonly isPreview?: boolean;
};

const getAccessibilityLabel = (props: Props): string =>
  [
    props.prefixTitle,
    props.title,
    props.subtitle,
    props.volume,
    props.countText && t('accessibility.quantityInCart', {quantity: props.countText}),
    t('accessibility.totalPrice', {price: props.price}),
    props.preReplacement?.lowQuantity && t('accessibility.lowQuantity'),
  ]
    .filter(Boolean)
    .join(', ');

/** An ordered product, and the substitute for the case that the store runs out of it. */
export const HorizontalProductCardWithPreReplacements = memo((props: Props) => {
  const {isPreview = false, ...card} = props;
  const {prefixTitle, countText, imageUri, price, preReplacement, title, subtitle, volume} = card;
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.card} testID="HorizontalProductCard">
      <View aria-hidden>
        <PrereplacementsProductImage imageUri={imageUri}>
          {countText ? <ProductCountShield count={0} countText={countText} /> : null}
        </PrereplacementsProductImage>
      </View>
      <View style={styles.texts}>
        <View accessible role="group" aria-label={getAccessibilityLabel(props)} style={styles.line}>
          <View style={styles.name}>
            {prefixTitle ? <Typography.BodyS style={styles.prefix}>{prefixTitle}</Typography.BodyS> : null}
            <Typography.BodyM numberOfLines={isPreview ? 2 : 4}>{title}</Typography.BodyM>
            {subtitle ? <Typography.BodyS style={styles.quiet}>{subtitle}</Typography.BodyS> : null}
            {volume ? <Typography.BodyS style={styles.quiet}>{volume}</Typography.BodyS> : null}
            {preReplacement?.lowQuantity ? (
              <Typography.BodyS style={styles.low}>{t('lowQuantity')}</Typography.BodyS>
            ) : null}
          </View>
          <Typography.BodyMBold>{price}</Typography.BodyMBold>
        </View>
        {preReplacement && !isPreview ? <PrereplacementChoice card={card} /> : null}
      </View>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  card: {
    ...components.row,
    gap: paddings.x2,
    paddingHorizontal: paddings.x8,
    paddingVertical: paddings.x4,
    backgroundColor: colors.surface.surfacePrimary,
  },
  texts: {flex: 1, justifyContent: 'space-between'},
  line: {...components.row, gap: paddings.x6},
  name: {flex: 1, gap: paddings.x1},
  prefix: {color: colors.text.textTertiary, marginBottom: paddings.x1},
  quiet: {color: colors.text.textTertiary},
  low: {color: colors.text.textNegative},
}));
