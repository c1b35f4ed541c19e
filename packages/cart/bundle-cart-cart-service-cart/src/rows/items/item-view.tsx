import {StyleRuntime} from '@lmco/core-theme';
import {createStyleSheet, getFontScale, useStyles} from '@lmco/dsgn-sstm';
import {GoodsPrice, OldPrice, PressArea} from '@lmco/dsgn-sstm/views';
import {formatAccessibilityPrice} from '@lmco/fmodule-accessibility-utils';
import {ProductMainContentInfo} from '@lmco/smodule-product-card/views';
import {getShownImages} from '@lmco/smodule-products';
import {combineTestID} from '@lmco/utils-views';
import {View} from 'react-native';
import {getItemTexts} from '../../nodes/item-name';
import type {CartItemData} from '../../nodes/node';
import {t} from '../texts';
import {AmountCounter} from './amount-counter';
import {PrescriptionLine} from './prescription-line';
import {ProductImage} from './product-image';
import {ReturnButton} from './return-button';
import {SimpleControlButton} from './simple-control-button';

export type ItemViewProps = {
  readonly data: CartItemData;
  /** The price of all packs in roubles. */
  readonly total: number;
  /** The price without the discount, if there is one. */
  readonly oldTotal?: number | undefined;
  readonly quantityLabel: string;
  readonly isAgeConfirmed: boolean;
  readonly onPress: () => void;
  readonly onPlusPress: () => void;
  readonly onMinusPress: () => void;
  readonly onAmountPress: () => void;
  readonly onRemovePress: () => void;
  /** Set if the item has just been removed and can be restored. */
  readonly onReturnPress?: (() => void) | undefined;
  readonly onPrescriptionPress: () => void;
  readonly testID?: string | undefined;
};

/** One item of the cart. Prices and counters form columns down the whole list. */
export const ItemView = (props: ItemViewProps) => {
  const {data, total, oldTotal, quantityLabel, isAgeConfirmed, onReturnPress, testID} = props;
  const {product, productInStock, isPickupItem} = data;
  const {styles, theme} = useStyles(stylesheet, {isPickupItem});
  const {title, details, spokenName: name} = getItemTexts(data);
  const canBeOrdered = productInStock && !onReturnPress;
  const label = [
    name,
    onReturnPress
      ? undefined
      : productInStock
        ? t('item.accessibility.inCart', {quantity: quantityLabel})
        : t('item.accessibility.outOfStock'),
    canBeOrdered && total > 0 && formatAccessibilityPrice(total),
  ];
  return (
    <>
      <PressArea
        aria-label={label.filter(Boolean).join(', ')}
        testID={combineTestID(testID, 'Open')}
        onPress={props.onPress}
        style={styles.face}
      >
        <ProductImage
          address={getShownImages(product, isAgeConfirmed)[0]?.smallUrl}
          isProductOver={!canBeOrdered}
        />
        <ProductMainContentInfo
          productName={title}
          productComposition={details}
          isGrey={!canBeOrdered}
          style={theme.components.flex}
        />
      </PressArea>
      {product.isPrescriptionDrug ? (
        <View style={styles.badge}>
          <PrescriptionLine isOnGrey={isPickupItem} onPress={props.onPrescriptionPress} />
        </View>
      ) : null}
      <View style={styles.line}>
        {canBeOrdered ? (
          <>
            <View style={styles.prices} aria-hidden>
              {total > 0 ? (
                <GoodsPrice value={total} size="line" testID={combineTestID(testID, 'Total')} />
              ) : null}
              {oldTotal ? (
                <OldPrice value={oldTotal} hidesKopecks={StyleRuntime.screen.width < MIN_WIDTH_FOR_KOPECKS} />
              ) : null}
            </View>
            <AmountCounter
              name={name}
              quantityLabel={quantityLabel}
              total={total}
              isOnGrey={isPickupItem}
              onPlusPress={props.onPlusPress}
              onMinusPress={props.onMinusPress}
              onAmountPress={props.onAmountPress}
              testID={combineTestID(testID, 'Counter')}
            />
          </>
        ) : onReturnPress ? (
          <ReturnButton
            name={name}
            type={isPickupItem ? 'secondary' : 'primary'}
            onPress={onReturnPress}
            testID={combineTestID(testID, 'Return')}
          />
        ) : (
          <SimpleControlButton
            title={t('item.remove')}
            type={isPickupItem ? 'secondary' : 'primary'}
            accessibilityLabel={t('item.accessibility.remove', {name})}
            onPress={props.onRemovePress}
            testID={combineTestID(testID, 'Remove')}
          />
        )}
      </View>
    </>
  );
};

/** On narrower phones, the kopecks would push the old price out of the line. */
const MIN_WIDTH_FOR_KOPECKS = 360;
const LINE_HEIGHT = 32;
const PRICE_HEIGHT = 24;
const PHOTO_SIZE = 56;

const stylesheet = createStyleSheet(({components, paddings, colors: {surface}}) => {
  const left = paddings.x8 + PHOTO_SIZE + paddings.x6;
  const price = PRICE_HEIGHT * getFontScale();
  const line = Math.max(LINE_HEIGHT, price);
  return {
    // The whole row opens the product, except for the controls over its lower edge.
    face: {
      ...components.row,
      flex: 1,
      gap: paddings.x6,
      paddingHorizontal: paddings.x8,
      variants: {
        isPickupItem: {
          true: {backgroundColor: surface.surfaceSolidSecondary},
          false: {backgroundColor: surface.onLightSurfacePrimary},
        },
      },
    },
    badge: {position: 'absolute', left, bottom: paddings.x8 + line + paddings.x3},
    line: {
      ...components.rowAI,
      position: 'absolute',
      left,
      right: paddings.x8,
      bottom: paddings.x8,
      justifyContent: 'flex-end',
      gap: paddings.x4,
      height: line,
      pointerEvents: 'box-none',
    },
    // If both prices don't fit, the old one wraps into a second line, which is hidden.
    prices: {
      ...components.row,
      ...components.hidden,
      flex: 1,
      flexWrap: 'wrap',
      alignItems: 'baseline',
      columnGap: paddings.x3,
      height: price,
      pointerEvents: 'none',
    },
  };
});
