import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';
import {ButtonRound} from '../buttons/button-round';
import {IconNames} from '../icons/names';
import {Loading} from '../older-kit/loaders';
import {Typography} from '../text/typography';

export interface FooterProps {
  buttonHeight: number;
}

/**
 * Space for a button that floats over the end of a list, plus a background below for when the list bounces.
 */
export const Footer = memo<FooterProps>(({buttonHeight}) => {
  const {styles} = useStyles(stylesheet);
  const height = buttonHeight + 42;
  return (
    <>
      <View style={{height}} />
      <View style={styles.below}>
        <View style={[styles.ground, {height: styles.halfWindow.height + height}]} />
      </View>
    </>
  );
});

export interface ContentFooterProps {
  isVisible?: boolean;
}

/** The loader at the end of a list. Its space stays reserved when it disappears. */
export const ContentFooter = memo<ContentFooterProps>(({isVisible = false}) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.loader}>
      {isVisible && <Loading backgroundColor={theme.colors.background.backgroundPrimary} size={24} />}
    </View>
  );
});

export interface CarouselFooterProps {
  title: string;
  onPress?: () => void;
}

/** Shown after the last card of a carousel. Opens the whole list. */
export const CarouselFooter = memo<CarouselFooterProps>(({title, onPress}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.carousel}>
      <ButtonRound
        size="m"
        style="white"
        icon={IconNames.chevronsChevronRight16}
        accessibilityLabel={title}
        onPress={onPress}
      />
      <Typography.BodyMBold aria-hidden>{title}</Typography.BodyMBold>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings}, {screen}) => ({
  below: {position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'none'},
  ground: {backgroundColor: colors.background.backgroundPrimary},
  halfWindow: {height: screen.height / 2},
  loader: {
    ...components.aic,
    flex: 1,
    height: 32,
    minHeight: 32,
    justifyContent: 'center',
    backgroundColor: colors.background.backgroundPrimary,
  },
  carousel: {
    ...components.aic,
    flex: 1,
    justifyContent: 'center',
    gap: paddings.x4,
    paddingLeft: paddings.x8,
  },
}));
