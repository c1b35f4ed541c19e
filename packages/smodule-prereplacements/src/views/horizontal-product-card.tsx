/*
 * Draws an ordered product as a row of photo, texts and price, with the chosen substitutes below
 * if there are any. Price and count arrive as finished text, so nothing is calculated here. For
 * screen readers the photo is hidden and the main texts become one label, while each substitute is
 * an element of its own.
 */
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Photo, Typography} from '@lmco/dsgn-sstm/views';
import {memo, useMemo} from 'react';
import {View} from 'react-native';
import type {SelectedPrereplacement} from '../..';
import {t} from '../texts';
import {ProductCountShield} from './product-count-shield';

export type HorizontalProductCardProps = {
  /** Over the name, for example that a prescription is needed. */
  readonly prefixTitle?: string | undefined;
  /**
   * Shown on the photo and also spoken in the label, because the photo itself is hidden from
   * screen readers. Without it no shield is drawn.
   */
  readonly countText?: string | undefined;
  readonly imageUri?: string | undefined;
  readonly price: string;
  /**
   * Its two parts show independently: the warning can stand without a substitute, and substitutes
   * without the warning.
   */
  readonly preReplacement?:
    | {readonly selected: readonly SelectedPrereplacement[]; readonly lowQuantity?: boolean}
    | undefined;
  readonly productId: string;
  readonly title: string;
  readonly subtitle?: string | undefined;
  readonly volume?: string | undefined;
};

const PHOTO = 72;
/**
 * Half of this, 16, is the corner radius, which makes a circle of a square photo.
 */
const REPLACEMENT = 32;

/**
 * Only the picture is drawn, so the product's name is given as the label for those who can't see
 * it.
 */
const Replacement = ({product}: {readonly product: SelectedPrereplacement}) => {
  // The object stays the same until the address changes, so `Photo` doesn't get a new prop at
  // every drawing.
  const source = useMemo(() => ({uri: product.smallImageUrl}), [product.smallImageUrl]);
  return (
    <View role="img" accessible aria-label={product.name}>
      <Photo source={source} width={REPLACEMENT} radius={REPLACEMENT / 2} />
    </View>
  );
};

// Awaits its feature: smodule-prereplacements itself. The choice of a substitute begins from this card.
/** What was ordered, and what the customer takes if the store runs out of it. */
export const HorizontalProductCardWithPreReplacements = memo((props: HorizontalProductCardProps) => {
  const {prefixTitle, countText, imageUri, price, preReplacement, title, subtitle, volume} = props;
  // `stylesheet` is a constant declared further down. That works because this body runs only once
  // the whole module has been evaluated.
  const {styles} = useStyles(stylesheet);
  const source = useMemo(() => (imageUri ? {uri: imageUri} : undefined), [imageUri]);
  // A missing `preReplacement` counts as an empty choice, and then the heading over the
  // substitutes is left out too.
  const selected = preReplacement?.selected ?? [];
  // The spoken label skips what is absent: with only title "Milk", volume "1 l" and price "99" it
  // reads "Milk, 1 l, 99".
  return (
    <View style={styles.card}>
      <View aria-hidden>
        <Photo source={source} width={PHOTO}>
          {countText ? <ProductCountShield count={0} countText={countText} /> : null}
        </Photo>
      </View>
      <View style={styles.texts}>
        <View
          accessible
          role="group"
          aria-label={[prefixTitle, title, subtitle, volume, countText, price].filter(Boolean).join(', ')}
          style={styles.line}
        >
          <View style={styles.name}>
            {prefixTitle ? <Typography.BodyS style={styles.quiet}>{prefixTitle}</Typography.BodyS> : null}
            <Typography.BodyM numberOfLines={4}>{title}</Typography.BodyM>
            {subtitle ? <Typography.BodyS style={styles.quiet}>{subtitle}</Typography.BodyS> : null}
            {volume ? <Typography.BodyS style={styles.quiet}>{volume}</Typography.BodyS> : null}
            {preReplacement?.lowQuantity ? (
              <Typography.BodyS style={styles.low}>{t('lowQuantity')}</Typography.BodyS>
            ) : null}
          </View>
          <Typography.BodyMBold>{price}</Typography.BodyMBold>
        </View>
        {selected.length > 0 ? (
          <>
            <Typography.BodyS style={styles.quiet}>{t('selected')}</Typography.BodyS>
            <View style={styles.replacements}>
              {selected.map(product => (
                <Replacement key={product.productId} product={product} />
              ))}
            </View>
          </>
        ) : null}
      </View>
    </View>
  );
});

/**
 * `flex: 1` on `texts` and `name` gives them the width that photo and price leave over, so a long
 * title wraps within its own column.
 */
const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  card: {
    ...components.row,
    gap: paddings.x6,
    paddingHorizontal: paddings.x8,
    paddingVertical: paddings.x4,
    backgroundColor: colors.surface.surfacePrimary,
  },
  texts: {flex: 1, justifyContent: 'space-between'},
  line: {...components.row, gap: paddings.x6},
  name: {flex: 1, gap: paddings.x1},
  quiet: {color: colors.text.textTertiary},
  low: {color: colors.text.textNegative},
  replacements: {...components.row, gap: paddings.x4, minHeight: 36, paddingTop: paddings.x2},
}));
