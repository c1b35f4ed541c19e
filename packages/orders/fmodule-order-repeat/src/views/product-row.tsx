import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {
  CheckboxMark,
  Counter,
  GoodsPrice,
  OldPrice,
  Photo,
  PressArea,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {useLinePacks} from '@lmco/smodule-product-operations/views';
import {getLineItemInfo} from '@lmco/smodule-products';
import {useShownPhoto} from '@lmco/smodule-products/views';
import {Seen} from '@lmco/utils-views/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {Msg} from '../selection/messages';
import {msgs} from '../selection/messages';
import type {ProductRow} from '../selection/rows';
import {t} from '../texts';

const PRODUCT_ICON_SIZE = 56;

type Props = {
  readonly row: ProductRow;
  readonly isLast: boolean;
  readonly dispatch: (message: Msg) => void;
};

const Description = ({title, subtitle}: Pick<ProductRow, 'title' | 'subtitle'>) => {
  const {styles} = useStyles(stylesheet);
  return (
    <>
      <Typography.BodyM numberOfLines={4}>{title}</Typography.BodyM>
      {subtitle ? (
        <Typography.BodyS style={styles.quiet} numberOfLines={2}>
          {subtitle}
        </Typography.BodyS>
      ) : null}
    </>
  );
};

type ActiveProps = Props & {
  /**
   * Packs in the cart before the products are added. Set while they are being added, so that they aren't
   * counted twice.
   */
  readonly packsBefore: number | undefined;
};

/** A product that is available again. */
export const ActiveProductItem = memo(({row, packsBefore, isLast, dispatch}: ActiveProps) => {
  const {styles} = useStyles(stylesheet, {isLast});
  const {product, title, subtitle, selectedPacks} = row;
  const isChecked = selectedPacks > 0;
  const packsNow = useLinePacks(product);
  const inCart = packsBefore ?? packsNow;
  const {quantityLabel, total, savingsPrice} = getLineItemInfo({packs: Math.max(selectedPacks, 1)}, product);
  return (
    <Seen style={styles.row} onSeen={() => dispatch(msgs.trackProductRenderedEvent(row))}>
      <PressArea
        role="checkbox"
        aria-checked={isChecked}
        aria-label={title}
        onPress={() => dispatch(msgs.handleSelectOneChange({row, isChecked: !isChecked}))}
        style={styles.photo}
      >
        <Photo
          source={useShownPhoto(product, PRODUCT_ICON_SIZE)}
          width={PRODUCT_ICON_SIZE}
          isFaded={!isChecked}
        />
        <View style={styles.mark}>
          <CheckboxMark isChecked={isChecked} size="s" />
        </View>
      </PressArea>
      <View style={styles.texts}>
        <Description title={title} subtitle={subtitle} />
        {inCart > 0 ? (
          <Typography.BodyS style={styles.quiet}>
            {t('inCart', {amount: getLineItemInfo({packs: inCart}, product).quantityLabel})}
          </Typography.BodyS>
        ) : null}
        <View style={styles.sum}>
          <View style={styles.prices}>
            {savingsPrice > 0 ? <OldPrice value={total + savingsPrice} size="s" /> : null}
            <GoodsPrice value={total} />
          </View>
          <Counter
            name={title}
            quantityLabel={isChecked ? quantityLabel : '0'}
            isAtMinimum={!isChecked}
            onPlusPress={() => dispatch(msgs.handlePlusOnePress(row))}
            onMinusPress={() => dispatch(msgs.handleMinusOnePress(row))}
          />
        </View>
      </View>
    </Seen>
  );
});

/** A product that is out of stock. */
export const InactiveProductItem = memo(({row, isLast, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet, {isLast});
  return (
    <Seen style={styles.row} onSeen={() => dispatch(msgs.trackProductRenderedEvent(row))}>
      <Photo
        source={useShownPhoto(row.product, PRODUCT_ICON_SIZE)}
        width={PRODUCT_ICON_SIZE}
        isFaded
        style={styles.photo}
      />
      <View style={[styles.texts, styles.faded]}>
        <Description title={row.title} subtitle={row.subtitle} />
      </View>
    </Seen>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  row: {
    flexDirection: 'row',
    paddingHorizontal: paddings.x8,
    paddingBottom: paddings.x8,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {
      isLast: {
        true: {
          paddingBottom: paddings.x6,
          borderBottomLeftRadius: roundings.x12,
          borderBottomRightRadius: roundings.x12,
        },
      },
    },
  },
  photo: {marginRight: paddings.x6},
  mark: {position: 'absolute', top: 1, left: 1},
  texts: {flex: 1, justifyContent: 'center'},
  quiet: {color: colors.text.textSecondary},
  faded: {opacity: 0.6},
  sum: components.rowAISB,
  // The counter has a gap of its own.
  prices: {marginTop: paddings.x6},
}));
