import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {HeartView, type HeartViewProps} from '@lmco/smodule-favorites/views';
import {View} from 'react-native';

const ICONS = {
  s: [IconNames.productCardHeartFilled16, IconNames.productCardHeartEmpty16],
  m: [IconNames.productCardHeartFilled24, IconNames.productCardHeartEmpty24],
} as const;

type Props = Pick<HeartViewProps, 'product' | 'goodsName' | 'analyticParams' | 'onPress' | 'testID'> & {
  readonly isProductCardRedesignEnabled?: boolean;
};

/** The heart of a dish. Food fills its photo, so it has a ground of its own. */
export const RTEProductFavoriteButton = ({isProductCardRedesignEnabled = false, ...props}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const {textAccentDiscount, textPrimary} = theme.colors.text;
  const [filled, empty] = ICONS[isProductCardRedesignEnabled ? 's' : 'm'];
  return (
    // On phones the reader finds it on the page of the dish, and so passes from card to card.
    <View style={styles.circle} accessibilityElementsHidden importantForAccessibility="no-hide-descendants">
      <HeartView
        {...props}
        isBackgroundIconVisible={false}
        activeIcon={{name: filled, color: textAccentDiscount}}
        inactiveIcon={{name: empty, color: textPrimary}}
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, shadows}) => ({
  circle: {
    ...shadows.Soft.S,
    alignItems: 'center',
    justifyContent: 'center',
    width: 40,
    height: 40,
    borderRadius: 20,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
