import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo, type ReactNode} from 'react';
import {View} from 'react-native';
import {ScalingArea} from '../pressing/scaling-area';
import {getFontScale} from '../text/scale';
import {Typography} from '../text/typography';

export const BANNER_CARD_HEIGHT = 92;

export interface BannerCardProps {
  title: string;
  about?: string | undefined;
  /** A picture with a transparent background, shown in the lower right corner. */
  picture: ReactNode;
  pictureWidth: number;
  color?: string | undefined;
  /** Covers the whole card behind its other content. */
  background?: ReactNode;
  textColor?: string | undefined;
  width: number;
  /** The minimum height in points. The card grows if the system font is large. */
  height?: number;
  onPress: () => void;
  accessibilityLabel?: string;
  testID?: string;
  /** Shown below the texts. */
  children?: ReactNode;
}

/** A card in a row of banners, for example for an offer or a progress. */
export const BannerCard = memo<BannerCardProps>(props => {
  const {title, about, picture, pictureWidth, color, background, textColor, children} = props;
  const {width, height = BANNER_CARD_HEIGHT, onPress, accessibilityLabel, testID} = props;
  const {styles} = useStyles(stylesheet);
  const textStyle = textColor === undefined ? undefined : {color: textColor};
  return (
    <ScalingArea
      onPress={onPress}
      aria-label={accessibilityLabel ?? [title, about].filter(Boolean).join('. ')}
      style={[styles.card, {width, minHeight: height}, color !== undefined && {backgroundColor: color}]}
      testID={testID}
    >
      {background}
      <View style={styles.picture}>{picture}</View>
      {/* With a large system font, the text takes some of the picture's space. */}
      <View style={[styles.texts, {marginRight: pictureWidth / getFontScale()}]}>
        <Typography.BodyMBold style={textStyle} numberOfLines={2}>
          {title}
        </Typography.BodyMBold>
        {about ? (
          <Typography.BodyS style={[styles.about, textStyle, textStyle && styles.quiet]} numberOfLines={3}>
            {about}
          </Typography.BodyS>
        ) : null}
        {children}
      </View>
    </ScalingArea>
  );
});

const stylesheet = createStyleSheet(({components, colors: {surface, text}, paddings, roundings}) => ({
  card: {
    ...components.hidden,
    justifyContent: 'center',
    paddingVertical: paddings.x4,
    paddingHorizontal: paddings.x6,
    borderRadius: roundings.x8,
    backgroundColor: surface.surfaceSolidSecondary,
  },
  picture: {position: 'absolute', right: 0, bottom: 0},
  texts: {gap: paddings.x1},
  about: {color: text.textSecondary},
  quiet: {opacity: 0.72},
}));
