import {constants, createStyleSheet, getFontScale, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

/** Width of the icons and gaps beside the texts. */
const SIDE_WIDTH = 104;
// Widths of usual texts at the normal letter size: the delivery time, and the minimum order with the price.
const TIME_WIDTH = 200;
const PRICE_WIDTH = 250;

/** Returns the height of usual terms. Large letters need more lines on a narrow screen. */
export const getDeliveryTermsHeight = (): number => {
  const scale = getFontScale();
  const countLines = (width: number) => Math.ceil((width * scale) / (constants.windowWidth - SIDE_WIDTH));
  return 24 + scale * (20 * countLines(TIME_WIDTH) + 16 * countLines(PRICE_WIDTH));
};

type Props = {readonly isCartServiceEnabled: boolean};

/** Has the same size as the terms. */
export const DeliveryTermsHomeSkeleton = memo(({isCartServiceEnabled}: Props) => {
  const {styles, theme} = useStyles(stylesheet, {isBelow: !isCartServiceEnabled});
  const line = (
    <Rectangle
      width="50%"
      height={16}
      radius={theme.roundings.x4}
      backgroundColor={theme.colors.surface.surfacePrimary}
    />
  );
  return (
    <View testID="DeliveryTermsHomeSkeleton">
      <Skeleton padding={0}>
        {isCartServiceEnabled ? null : <View style={styles.switcher}>{line}</View>}
        <View style={styles.details}>{line}</View>
      </Skeleton>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface}}) => ({
  switcher: {
    ...components.aic,
    justifyContent: 'center',
    height: 48,
    borderRadius: roundings.x12,
    backgroundColor: surface.surfaceSolidSecondary,
  },
  details: {
    height: getDeliveryTermsHeight(),
    padding: paddings.x6,
    borderRadius: roundings.x8,
    backgroundColor: surface.surfaceSolidSecondary,
    variants: {isBelow: {true: {marginTop: paddings.x6}}},
  },
}));
