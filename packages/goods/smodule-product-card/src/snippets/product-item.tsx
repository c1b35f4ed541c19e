import {createStyleSheet, makeTransparentColor, type PictureSource, useStyles} from '@lmco/dsgn-sstm';
import {CheckboxMark, Counter, Photo, PressArea} from '@lmco/dsgn-sstm/views';
import {formatAccessibilityPrice} from '@lmco/fmodule-accessibility-utils';
import {memo} from 'react';
import {View} from 'react-native';
import {type PriceParts, SnippetDescription, SnippetPrice} from './texts';

export type ProductItemProps = {
  readonly name: string;
  /** The volume, or why it can't be taken over. */
  readonly subtitle?: string | undefined;
  /** Keep the record the same between draws. */
  readonly image?: PictureSource | undefined;
  readonly originalPriceParts: PriceParts;
  readonly totalPriceParts: PriceParts;
  readonly hasDiscount: boolean;
  readonly quantityLabel: string;
  readonly isSelected: boolean;
  readonly isAtMaximum?: boolean;
  readonly onToggle: () => void;
  readonly onPlusPress: () => void;
  readonly onMinusPress: () => void;
  readonly testID?: string;
};

/** A product that can be taken over into the cart: ticked, and in the amount that is wanted. */
export const ProductItem = memo((props: ProductItemProps) => {
  const {name, subtitle, image, quantityLabel, isSelected, isAtMaximum = false, testID} = props;
  const {originalPriceParts, totalPriceParts, hasDiscount} = props;
  const {styles} = useStyles(stylesheet, {isSelected});
  const price = formatAccessibilityPrice(totalPriceParts.rouble + totalPriceParts.penny);
  return (
    <View style={styles.container} testID={testID}>
      <PressArea
        role="checkbox"
        aria-checked={isSelected}
        aria-label={[name, subtitle, price].filter(Boolean).join(', ')}
        onPress={props.onToggle}
        style={styles.icon}
      >
        <Photo source={image} width={SIDE} radius={12} />
        <View style={styles.iconOverlay} />
        <View style={styles.checkbox}>
          <CheckboxMark size="s" isChecked={isSelected} />
          <View style={styles.checkboxOverlay} />
        </View>
      </PressArea>
      <View style={styles.info}>
        <SnippetDescription title={name} subtitle={subtitle} />
        <View style={styles.numbers}>
          <SnippetPrice
            isSilent
            hasDiscount={hasDiscount}
            originalPriceParts={originalPriceParts}
            totalPriceParts={totalPriceParts}
          />
          <Counter
            name={name}
            quantityLabel={quantityLabel}
            isAtMaximum={isAtMaximum}
            onPlusPress={props.onPlusPress}
            onMinusPress={props.onMinusPress}
          />
        </View>
      </View>
    </View>
  );
});

const SIDE = 56;

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface}}) => ({
  container: {
    ...components.row,
    paddingHorizontal: paddings.x8,
    paddingBottom: paddings.x8,
    backgroundColor: surface.surfacePrimary,
  },
  icon: {
    ...components.hidden,
    width: SIDE,
    height: SIDE,
    marginRight: paddings.x6,
    borderRadius: roundings.x6,
    backgroundColor: surface.onLightSurfacePrimary,
  },
  iconOverlay: {
    position: 'absolute',
    inset: 0,
    zIndex: 1,
    backgroundColor: makeTransparentColor(surface.surfaceAccentBlack, 0.05),
  },
  checkbox: {position: 'absolute', top: 1, left: 1, zIndex: 2, width: 16, height: 16},
  checkboxOverlay: {
    position: 'absolute',
    inset: 0,
    zIndex: 1,
    borderRadius: roundings.x2,
    backgroundColor: surface.surfaceAccentBlack,
    pointerEvents: 'none',
    variants: {isSelected: {true: {opacity: 0}, false: {opacity: 0.15}}},
  },
  info: {flex: 1},
  numbers: {...components.rowAISB, width: '100%', marginTop: paddings.x3},
}));
