import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ImageWithFallback, Label, Typography} from '@lmco/dsgn-sstm/views';
import type {ProductBadge} from '@lmco/smodule-products';
import {useMemo} from 'react';
import {View} from 'react-native';

type Props = {
  readonly data: ProductBadge;
  /** Its place among the `size` badges of the row. */
  readonly index: number;
  readonly size: number;
  readonly isProductCardRedesignEnabled?: boolean;
};

/** One of the badges in the row under a product's name. */
export const BadgeUnderName = (props: Props) => {
  const {data, index, size, isProductCardRedesignEnabled = false} = props;
  const {type, image, text, textColor} = data;
  const {styles, theme} = useStyles(stylesheet, {isFirst: index === 0, isLast: index === size - 1});
  const source = useMemo(() => (image ? {uri: image} : undefined), [image]);
  if (type !== 'TEXT') {
    return (
      <View style={styles.box}>
        <ImageWithFallback source={source} resizeMode="contain" style={styles.image} />
      </View>
    );
  }
  return isProductCardRedesignEnabled ? (
    <Typography.BodyLBold numberOfLines={1} style={[styles.text, textColor ? {color: textColor} : undefined]}>
      {text}
    </Typography.BodyLBold>
  ) : (
    <Label
      size="l"
      textStyle="semibold"
      numberOfLines={1}
      color={textColor ?? theme.colors.surface.surfaceAccentBlue}
    >
      {text}
    </Label>
  );
};

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  box: {
    flexDirection: 'row',
    variants: {isFirst: {false: {marginLeft: paddings.x2}}, isLast: {true: {marginRight: paddings.x2}}},
  },
  image: {width: 50, height: 20},
  text: {color: colors.text.textAccentBadge},
}));
