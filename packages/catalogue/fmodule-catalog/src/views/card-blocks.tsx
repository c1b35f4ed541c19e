import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import type {ButtonDefaultProps, ButtonTextProps} from '@lmco/dsgn-sstm/views';
import {ButtonDefault, ButtonText, Typography} from '@lmco/dsgn-sstm/views';
import {
  ORIGINAL_PRICE_TYPOGRAPHY,
  PRICE_FORMAT_OPTIONS,
  PRICE_GAP,
  PRICE_TOP_MARGIN,
  PRICE_TYPOGRAPHY,
  TEXT_HOR_PADDING,
} from '@lmco/smodule-product-card';
import {NumberFormatter} from '@lmco/utils-formatters';
import {Text, View} from 'react-native';

type CardButtonProps = {
  readonly button:
    | ({readonly type: 'default'} & ButtonDefaultProps)
    | ({readonly type: 'text'} & ButtonTextProps);
  readonly useTopMargin?: boolean;
};

/** The only button of a card. */
export const CardButton = ({button, useTopMargin = false}: CardButtonProps) => {
  const {styles} = useStyles(stylesheet, {useTopMargin});
  if (button.type === 'default') {
    const {type: _, ...props} = button;
    return (
      <View style={styles.button}>
        <ButtonDefault {...props} />
      </View>
    );
  }
  const {type: _, ...props} = button;
  return (
    <View style={styles.textButton}>
      <ButtonText {...props} />
    </View>
  );
};

type TextBlockProps = {
  readonly title?: string;
  readonly description?: string;
  readonly isIncreasedPadding?: boolean;
};

export const TextBlock = ({title, description, isIncreasedPadding = false}: TextBlockProps) => {
  const {styles} = useStyles(stylesheet, {isIncreasedPadding, hasDescription: Boolean(description)});
  return (
    <>
      {title ? <Typography.H3Bold style={styles.title}>{title}</Typography.H3Bold> : null}
      {description ? <Typography.BodyM style={styles.description}>{description}</Typography.BodyM> : null}
    </>
  );
};

type PriceProps = {
  readonly discountPrice: number;
  readonly originalPrice: number;
  readonly isBigCard?: boolean;
};

const write = (price: number): string => NumberFormatter.format(price, PRICE_FORMAT_OPTIONS);

/** Price of a product. A large card also shows the price before the discount. */
export const Price = ({discountPrice, originalPrice, isBigCard = false}: PriceProps) => {
  const {styles} = useStyles(stylesheet);
  const hasDiscount = originalPrice !== discountPrice;
  return (
    <View style={styles.price} testID="price">
      <Text style={styles.currentPrice}>{write(hasDiscount ? discountPrice : originalPrice)}</Text>
      {hasDiscount && originalPrice !== 0 && isBigCard ? (
        <Text style={styles.oldPrice}>{write(originalPrice)}</Text>
      ) : null}
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  button: {variants: {useTopMargin: {true: {marginTop: 20}}}},
  textButton: {
    ...components.row,
    justifyContent: 'center',
    width: '100%',
    variants: {useTopMargin: {true: {marginTop: 10}}},
  },
  title: {
    textAlign: 'center',
    variants: {
      hasDescription: {true: {marginBottom: paddings.x4}},
      isIncreasedPadding: {true: {marginHorizontal: 48}, false: {marginHorizontal: paddings.x8}},
    },
  },
  description: {textAlign: 'center'},
  price: {
    ...components.rowAI,
    flexWrap: 'wrap',
    marginTop: PRICE_TOP_MARGIN,
    paddingHorizontal: TEXT_HOR_PADDING,
  },
  currentPrice: {...PRICE_TYPOGRAPHY, marginRight: PRICE_GAP, color: colors.text.textPrimary},
  oldPrice: {
    ...ORIGINAL_PRICE_TYPOGRAPHY,
    color: colors.text.textSecondary,
    textDecorationLine: 'line-through',
  },
}));
