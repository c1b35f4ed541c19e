import {createStyleSheet, getFontScale, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

/** Returns the height of terms with two lines of text, in the size that the customer has chosen. */
export const getDeliveryTermsHeight = (): number => 24 + 36 * getFontScale();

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
