import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {Illustration, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import type {Product} from '@lmco/smodule-products';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {ProductsCarousel} from './products-carousel';
import {RecommendationsHeader} from './recommendations-header';

export type RecommendationsBlockProps = {
  readonly isShowRecs: boolean;
  readonly products: readonly Product[];
  readonly onProductPress: (product: Product) => void;
  /** Opens the store's own screen. */
  readonly onCataloguePress: () => void;
  readonly onSeen?: (count: number) => void;
};

/** More products of the same store, or a link to its catalogue. */
export const RecommendationsBlock = memo((props: RecommendationsBlockProps) => {
  const {isShowRecs, products, onProductPress, onCataloguePress, onSeen} = props;
  const {styles} = useStyles(stylesheet);
  if (isShowRecs && products.length > 0)
    return (
      <View>
        <RecommendationsHeader onRecsTitlePress={onCataloguePress} />
        <ProductsCarousel products={products} onProductPress={onProductPress} onSeen={onSeen} />
      </View>
    );
  return (
    <PressArea onPress={onCataloguePress} style={({pressed}) => [styles.empty, pressed && styles.pressed]}>
      <Illustration source={EIllustrations.IllustrationMCartGoods} width={72} height={72} />
      <View style={styles.texts}>
        <Typography.BodyLBold>{t('emptyRecommendationsTitle')}</Typography.BodyLBold>
        <Typography.BodyS style={styles.quiet}>{t('emptyRecommendationsSubtitle')}</Typography.BodyS>
      </View>
    </PressArea>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface, text}}) => ({
  empty: {
    ...components.rowAI,
    gap: paddings.x6,
    padding: paddings.x6,
    borderRadius: roundings.x8,
    backgroundColor: surface.surfaceSolidSecondary,
  },
  pressed: {opacity: 0.7},
  texts: {flex: 1, gap: paddings.x1},
  quiet: {color: text.textSecondary},
}));
