/*
 * Draws one product offered as a replacement, with a button that marks it as chosen. The face and
 * the button are separate press targets, and both hand the whole item to the controls given by the
 * list. The card keeps no choice of its own: it looks its id up in the shared set of chosen ids,
 * so a press shows on the button only once the prereplacements data has it.
 */
import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {createStyleSheet, NO_PRODUCT_PHOTO_IMG, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, GoodsPrice, OldPrice, Photo, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {getPrereplacementsInfoFromEnv} from '@lmco/smodule-prereplacements';
import {GOODS_CARD_HEIGHT, GOODS_PHOTO_HEIGHT} from '@lmco/smodule-product-card';
import type {ProductEntity} from '@lmco/smodule-product-list-paginator';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import type {ProductsListControls} from './use-controls';

/**
 * Flattens the selections of all entries into one set of product ids, shared by all cards. If one
 * entry has 7 selected and another 7 and 9, the set is {7, 9}. Without prereplacements info the
 * set is empty and no card looks chosen.
 */
const chosen = createMemo(
  () =>
    new Set(
      [...(getPrereplacementsInfoFromEnv(stateProvider)?.prereplacementsData.values() ?? [])].flatMap(
        ({selected}) => selected.map(({productId}) => productId),
      ),
    ),
);

type Props = {
  readonly item: ProductEntity;
  /**
   * The card is memoized, so a controls object created anew on each render of the parent would
   * make it render each time too.
   */
  readonly controls: Pick<ProductsListControls, 'onPressCardHandler' | 'onReplacementPress'>;
};

/** What could come instead of a product that may run out: it is chosen, not put into the cart. */
export const ProductCardPrereplacements = memo(({item, controls}: Props) => {
  // The default photo replaces only an undefined image, not null. An inactive product gets a faded
  // photo and a disabled button, yet its face still opens on a press. The old price needs to be
  // higher: 120 against 90 is drawn, 90 against 90 is not.
  const {id, name, subtitle, price, originalPrice, image = NO_PRODUCT_PHOTO_IMG, isActive} = item;
  const {styles} = useStyles(stylesheet);
  const isChosen = useSignal(chosen).state.has(id);
  return (
    <View style={styles.card} testID={`Replacement.${id}`}>
      <PressArea
        aria-label={t('accessibility.replacement', {name, subtitle})}
        onPress={() => controls.onPressCardHandler(item)}
        style={styles.face}
      >
        <Photo source={image} height={GOODS_PHOTO_HEIGHT} radius={16} isFaded={!isActive} />
        <View style={styles.texts}>
          <Typography.BodyS numberOfLines={2} maxFontSizeMultiplier={1.2}>
            {name}
          </Typography.BodyS>
          <Typography.BodyXs numberOfLines={1} maxFontSizeMultiplier={1.2} style={styles.subtitle}>
            {subtitle}
          </Typography.BodyXs>
          <View style={styles.prices}>
            {originalPrice > price ? <OldPrice value={originalPrice} /> : null}
            <GoodsPrice value={price} />
          </View>
        </View>
      </PressArea>
      <ButtonDefault
        size="m"
        buttonStyle={isChosen ? 'primary' : 'secondary'}
        title={t(isChosen ? 'replacement.chosen' : 'replacement.choose')}
        isDisabled={!isActive}
        accessibilityLabel={t(isChosen ? 'accessibility.chosen' : 'accessibility.choose', {name})}
        onPress={() => controls.onReplacementPress(item)}
      />
    </View>
  );
});

/**
 * The card height is fixed, and the face takes what the button leaves. That is why the name and
 * subtitle have line limits and capped font scaling.
 */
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
