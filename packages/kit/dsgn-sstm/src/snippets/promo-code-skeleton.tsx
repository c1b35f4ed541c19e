import {createStyleSheet, modifyLight, type Theme, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';
import {Rectangle} from '../skeletons/shapes';
import {Skeleton} from '../skeletons/skeleton';

type SkeletonStyle = 'primary' | 'secondary';

/** Returns the colour of the skeleton's shapes, so that they are visible on a card of either colour. */
export const getRectangleColorByStyle = (
  style: SkeletonStyle,
  {surfaceSolidSecondary}: Theme['colors']['surface'],
) => (style === 'primary' ? surfaceSolidSecondary : modifyLight(surfaceSolidSecondary, -3));

export interface SkeletonSnippetPromoCodeProps {
  style?: SkeletonStyle;
}

/** The skeleton of a promo code card. */
export const SkeletonSnippetPromoCode = memo<SkeletonSnippetPromoCodeProps>(({style = 'primary'}) => {
  const {styles, theme} = useStyles(stylesheet, {style});
  const {paddings, roundings, colors} = theme;
  const backgroundColor = getRectangleColorByStyle(style, colors.surface);
  return (
    <View style={styles.container}>
      <Skeleton padding={paddings.x0}>
        <Rectangle width={40} height={40} radius={roundings.x6} backgroundColor={backgroundColor} />
        <View>
          <Rectangle
            width={96}
            height={20}
            radius={roundings.x2}
            marginBottom={paddings.x2}
            backgroundColor={backgroundColor}
          />
          <Rectangle width={136} height={16} radius={roundings.x2} backgroundColor={backgroundColor} />
        </View>
      </Skeleton>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface}}) => ({
  container: {
    ...components.row,
    ...components.hidden,
    height: 143,
    gap: paddings.x6,
    padding: paddings.x6,
    borderRadius: roundings.x8,
    variants: {
      style: {
        primary: {backgroundColor: surface.surfacePrimary},
        secondary: {backgroundColor: surface.surfaceSolidSecondary},
      },
    },
  },
}));
