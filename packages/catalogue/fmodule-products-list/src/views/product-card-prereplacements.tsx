import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {createStyleSheet, NO_PRODUCT_PHOTO_IMG, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, GoodsPrice, OldPrice, Photo, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {
  getChosenPrereplacements,
  getPrereplacementsInfoFromEnv,
  getSelectProcessingKey,
} from '@lmco/smodule-prereplacements';
import {GOODS_CARD_HEIGHT, GOODS_PHOTO_HEIGHT, getListPhotoMode} from '@lmco/smodule-product-card';
import type {ProductEntity} from '@lmco/smodule-product-list-paginator';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import type {ProductsListControls} from './use-controls';

/** For the product that is being replaced: the selected replacements, and whether one is being saved. */
const selectedReplacements = createMemo(() => {
  const state = getPrereplacementsInfoFromEnv(stateProvider);
  const card = state?.prereplacementsFlow.originalHorizontalProduct;
  return {
    replacedId: card?.productId,
    chosen: new Set(getChosenPrereplacements(state).map(({productId}) => productId)),
    isSaving: (sku: string) =>
      card !== undefined &&
      state?.isSelectProcessingBySku[getSelectProcessingKey({id: card.productId}, sku)] === true,
  };
});

type Props = {
  readonly item: ProductEntity;
  readonly controls: Pick<ProductsListControls, 'onPressCardHandler' | 'onReplacementPress'>;
};

/** A possible replacement for a product that may run out. It can be selected, not added to the cart. */
export const ProductCardPrereplacements = memo(({item, controls}: Props) => {
  const {id, name, subtitle, price, originalPrice, image = NO_PRODUCT_PHOTO_IMG, isActive} = item;
  const {styles} = useStyles(stylesheet);
  const {replacedId, chosen, isSaving} = useSignal(selectedReplacements).state;
  const isChosen = chosen.has(id);
  return (
    <View style={styles.card} testID={`Replacement.${id}`}>
      <PressArea
        aria-label={t('accessibility.replacement', {name, subtitle})}
        onPress={() => controls.onPressCardHandler(item)}
        style={styles.face}
      >
        <Photo
          source={image}
          height={GOODS_PHOTO_HEIGHT}
          radius={16}
          isFaded={!isActive}
          resizeMode={getListPhotoMode()}
        />
        <View style={styles.texts}>
          <Typography.BodyS numberOfLines={2} maxFontSizeMultiplier={1.2}>
            {name}
          </Typography.BodyS>
          <Typography.BodyXs numberOfLines={1} maxFontSizeMultiplier={1.2} style={styles.subtitle}>
            {subtitle}
          </Typography.BodyXs>
          <View style={styles.prices}>
            {originalPrice > price ? <OldPrice value={originalPrice} /> : null}
            <GoodsPrice value={price} maxFontSizeMultiplier={1.2} />
          </View>
        </View>
      </PressArea>
      <ButtonDefault
        size="m"
        buttonStyle={isChosen ? 'black' : 'secondary'}
        title={t(isChosen ? 'replacement.chosen' : 'replacement.choose')}
        // A product can't replace itself.
        isDisabled={!isActive || id === replacedId}
        isLoading={isSaving(item.sku)}
        accessibilityLabel={t(isChosen ? 'accessibility.chosen' : 'accessibility.choose', {name})}
        onPress={() => controls.onReplacementPress(item)}
      />
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings, colors}) => ({
  card: {
    ...components.hidden,
    height: GOODS_CARD_HEIGHT,
    padding: paddings.x2,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  face: {...components.hidden, flex: 1},
  texts: {gap: paddings.x1, paddingTop: paddings.x4, paddingHorizontal: paddings.x4},
  subtitle: {color: colors.text.textTertiary},
  prices: {...components.row, alignItems: 'baseline', gap: paddings.x2},
}));
