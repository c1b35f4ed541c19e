import {createStyleSheet, useStyles} from '@lmco/core-theme';
import type {PropsWithChildren} from 'react';
import {ScrollView, View} from 'react-native';
import {Illustration} from '../images/illustration';
import type {PictureSource} from '../images/picture.types';
import {motion} from '../motion/motion';
import {getSmallImageMaxWidth} from './measures';

export interface ScrollWithImageProps extends PropsWithChildren {
  imageSource: PictureSource;
  /** The height of the keyboard and the controls above it. */
  keyboardHeight?: number;
  /** Animates the picture's height. */
  hasAnimationLayout?: boolean;
}

const IMAGE_HEIGHT = 200;
const IMAGE_HEIGHT_WITH_KEYBOARD = 112;

/** A scrolling screen with a picture above the content. The picture shrinks when the keyboard is open. */
export const ScrollWithImage = ({
  imageSource,
  keyboardHeight = 0,
  hasAnimationLayout = false,
  children,
}: ScrollWithImageProps) => {
  const {styles} = useStyles(stylesheet);
  const Frame = hasAnimationLayout ? GlidingFrame : View;
  const height = keyboardHeight > 0 ? IMAGE_HEIGHT_WITH_KEYBOARD : IMAGE_HEIGHT;
  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={[styles.content, {paddingBottom: keyboardHeight}]}
      keyboardDismissMode="on-drag"
    >
      <Frame style={[styles.picture, {height}]}>
        <Illustration source={imageSource} width="100%" height="100%" preserveAspectRatio />
      </Frame>
      {children}
    </ScrollView>
  );
};

const GlidingFrame = motion.withStyleTransition(View, ['height'], 200);

const stylesheet = createStyleSheet(({paddings}, {screen}) => ({
  page: {flex: 1},
  content: {flexGrow: 1, justifyContent: 'center', paddingHorizontal: paddings.x8},
  picture: {
    alignSelf: 'center',
    width: '100%',
    maxWidth: getSmallImageMaxWidth(screen.width),
    marginVertical: paddings.x8,
  },
}));
