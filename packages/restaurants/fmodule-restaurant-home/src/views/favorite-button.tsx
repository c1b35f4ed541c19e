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

/** Heart button of a dish. It has its own background, because the food fills the whole photo. */
export const RTEProductFavoriteButton = ({isProductCardRedesignEnabled = false, ...props}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const {textAccentDiscount, textPrimary} = theme.colors.text;
  const [filled, empty] = ICONS[isProductCardRedesignEnabled ? 's' : 'm'];
  return (
    // Hidden from screen readers on phones, so that they move from card to card. The dish's own screen has
    // this button too.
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
