import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo, type ReactNode} from 'react';
import {type DimensionValue, View} from 'react-native';
import {ImageWithFallback} from '../images/image-with-fallback';
import type {PictureSource} from '../images/picture.types';
import {PressArea} from '../pressing/press-area';
import {getFontScale, MAX_FONT_SCALE} from '../text/scale';
import {Typography} from '../text/typography';

export interface PictureCardProps {
  title: string;
  /** A picture with a transparent background. */
  picture?: PictureSource;
  pictureSize?: number;
  color?: string;
  width?: DimensionValue;
  height?: number;
  onPress?: () => void;
  testID?: string;
  /** Shown below the title. */
  children?: ReactNode;
}

const PADDING = 12;
/** The width of a wide letter of the title, in points. */
const LETTER_WIDTH = 8.6;

/** Returns how far the title may grow with the system font without breaking its longest word. */
const getTitleScale = (title: string, width: DimensionValue): number => {
  if (typeof width !== 'number') return MAX_FONT_SCALE;
  // Words joined by a no-break space, such as "за бонусы", count as one.
  const longest = Math.max(...title.split(/[ \n]/).map(word => word.length));
  return Math.min(Math.max((width - 2 * PADDING) / (LETTER_WIDTH * longest), 1), MAX_FONT_SCALE);
};

/**
 * A title at the upper left and a picture cropped at the lower right, for example for a category or a
 * benefit.
 */
export const PictureCard = memo<PictureCardProps>(
  ({title, picture, pictureSize = 76, color, width = 126, height = 100, onPress, testID, children}) => {
    const {styles} = useStyles(stylesheet);
    // With a large system font the picture gets smaller, because otherwise the text would cover it.
    const side = pictureSize / getFontScale();
    const box = [styles.card, {width, minHeight: height}, color !== undefined && {backgroundColor: color}];
    const content = (
      <>
        {picture !== undefined && (
          <ImageWithFallback source={picture} style={[styles.picture, {width: side, height: side}]} />
        )}
        <Typography.BodySBold
          numberOfLines={3}
          maxFontSizeMultiplier={getTitleScale(title, width)}
          // A card as wide as the screen has enough space to put the title beside the picture.
          style={width === '100%' && picture !== undefined && {marginRight: side - PADDING}}
        >
          {title}
        </Typography.BodySBold>
        {children}
      </>
    );
    return onPress ? (
      <PressArea
        testID={testID}
        onPress={() => onPress()}
        style={({pressed}) => [...box, pressed && styles.pressed]}
      >
        {content}
      </PressArea>
    ) : (
      <View testID={testID} style={box}>
        {content}
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({components, colors, roundings}) => ({
  card: {
    ...components.hidden,
    padding: PADDING,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  picture: {position: 'absolute', right: -8, bottom: -10},
  pressed: {opacity: 0.8},
}));
