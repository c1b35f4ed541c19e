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
  /** An object without a ground of its own. */
  picture?: PictureSource;
  pictureSize?: number;
  color?: string;
  width?: DimensionValue;
  height?: number;
  onPress?: () => void;
  testID?: string;
  /** Under the title. */
  children?: ReactNode;
}

const PADDING = 12;
/** A wide one of the title. */
const LETTER = 8.6;

/** So far the title follows larger letters without breaking its longest word. */
const getTitleScale = (title: string, width: DimensionValue): number => {
  if (typeof width !== 'number') return MAX_FONT_SCALE;
  // Hard spaces hold "за бонусы" together.
  const longest = Math.max(...title.split(/[ \n]/).map(word => word.length));
  return Math.min(Math.max((width - 2 * PADDING) / (LETTER * longest), 1), MAX_FONT_SCALE);
};

/** Words at the upper left, and the thing itself at the lower right, cut by the edge: a category, a benefit. */
export const PictureCard = memo<PictureCardProps>(
  ({title, picture, pictureSize = 76, color, width = 126, height = 100, onPress, testID, children}) => {
    const {styles} = useStyles(stylesheet);
    // Larger letters take their room from the thing, which would else lie under them.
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
          // A card as wide as the screen has room for the words beside the thing.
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
