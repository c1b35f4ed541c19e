import {createStyleSheet, type TextStyleRecord, useStyles} from '@lmco/core-theme';
import {toNotNanNumberOrZero} from '@lmco/core-utils';
import {formatPlainPrice, NumberFormatter} from '@lmco/utils-formatters';
import {testProps} from '@lmco/utils-views';
import {memo} from 'react';
import {PlainText} from '../text/text-by-style';

export interface FormattedPriceProps {
  price: number;
  isCrossed?: boolean;
  allowFontScaling?: boolean;
  testID?: string;
}

const format = (price: number) => {
  const {rouble, penny} = formatPlainPrice(price);
  return {rouble: NumberFormatter.format(toNotNanNumberOrZero(rouble)), penny};
};

/** A price with large roubles, and smaller kopecks and currency sign. */
export const FormattedPrice = memo<FormattedPriceProps>(
  ({price, isCrossed = false, allowFontScaling = false, testID}) => {
    const {styles} = useStyles(stylesheet, {isCrossed});
    const {rouble, penny} = format(price);
    return (
      <PlainText
        {...testProps(testID)}
        style={styles.price}
        numberOfLines={1}
        ellipsizeMode="tail"
        allowFontScaling={allowFontScaling}
      >
        {rouble}
        <PlainText style={styles.penny} allowFontScaling={allowFontScaling}>
          {penny}
        </PlainText>
      </PlainText>
    );
  },
);

export interface OlderFormattedPriceProps extends Omit<FormattedPriceProps, 'isCrossed'> {
  roubleFont?: TextStyleRecord;
  kopeckFont?: TextStyleRecord;
  lineHeight?: number;
  color?: string;
}

/** A price for the older kit, whose screens choose the fonts. */
export const OlderFormattedPrice = memo<OlderFormattedPriceProps>(
  ({price, allowFontScaling = false, testID, roubleFont, kopeckFont, lineHeight, color}) => {
    const {styles} = useStyles(stylesheet);
    const {rouble, penny} = format(price);
    const own = {...(lineHeight && {lineHeight}), ...(color && {color})};
    return (
      <PlainText
        {...testProps(testID)}
        style={[styles.price, roubleFont, own]}
        numberOfLines={1}
        allowFontScaling={allowFontScaling}
      >
        {rouble}
        <PlainText style={[styles.penny, kopeckFont, own]} allowFontScaling={allowFontScaling}>
          {penny}
        </PlainText>
      </PlainText>
    );
  },
);

const stylesheet = createStyleSheet(({typography}) => ({
  price: {
    ...typography.BodyLBold,
    variants: {isCrossed: {true: {textDecorationLine: 'line-through'}}},
  },
  penny: {...typography.BodyMBold, lineHeight: 24},
}));
