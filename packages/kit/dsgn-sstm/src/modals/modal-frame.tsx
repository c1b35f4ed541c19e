import {createStyleSheet, useStyles} from '@lmco/core-theme';
import type {PropsWithChildren} from 'react';
import {Pressable, View} from 'react-native';
import {KeyboardRoom} from '../layout/keyboard-room';
import {motion} from '../motion/motion';
import {usePressBeside} from '../pressing/beside';
import {PullDown} from './pull-down';

export interface ModalFrameProps extends PropsWithChildren {
  /** Called after a press outside the card, and after a swipe down. */
  onOverlayPress?: () => void;
  isClosingDisabled?: boolean;
  isRounded?: boolean;
  /** Shows the card without an animation, because it replaces another card. */
  isStill?: boolean;
  testID?: string;
  cardTestID?: string;
}

/** A card that slides in from the bottom of the screen, above a dimmed background. */
export const ModalFrame = ({
  onOverlayPress,
  isClosingDisabled = false,
  isRounded = true,
  isStill = false,
  testID,
  cardTestID,
  children,
}: ModalFrameProps) => {
  const {styles} = useStyles(stylesheet, {isRounded});
  const close = isClosingDisabled ? undefined : onOverlayPress;
  const pressBeside = usePressBeside(close);
  const Frame = isStill ? View : Card;
  return (
    <KeyboardRoom style={styles.screen} testID={testID}>
      {/* Only for touches. Screen readers and the keyboard use the header's button, "back" or Escape. */}
      <Pressable
        style={styles.backdrop}
        onPress={pressBeside}
        {...keepFocus}
        disabled={isClosingDisabled}
        accessible={false}
        tabIndex={-1}
        aria-hidden
        importantForAccessibility="no-hide-descendants"
      />
      <PullDown onPulledAway={close}>
        <Frame style={styles.card} testID={cardTestID} accessibilityViewIsModal onAccessibilityEscape={close}>
          {children}
          <View style={styles.bottom} />
        </Frame>
      </PullDown>
    </KeyboardRoom>
  );
};

/**
 * Otherwise, in browsers, the second half of a double tap would take the focus from the card's input and
 * close the keyboard.
 */
const keepFocus =
  process.env.EXPO_OS === 'web'
    ? {onMouseDown: (event: {preventDefault(): void}) => event.preventDefault()}
    : undefined;

const Card = motion.makeAppearing({transform: [{translateY: '100%'}]}, 260);

const stylesheet = createStyleSheet(({colors, paddings, roundings}, {insets}) => ({
  screen: {flex: 1, justifyContent: 'flex-end', paddingTop: insets.top + paddings.x12},
  backdrop: {position: 'absolute', inset: 0, backgroundColor: colors.background.backgroundOverlay},
  card: {
    width: '100%',
    // Long content scrolls inside the card.
    flexShrink: 1,
    overflow: 'hidden',
    backgroundColor: colors.surface.surfacePrimary,
    variants: {
      isRounded: {true: {borderTopLeftRadius: roundings.x10, borderTopRightRadius: roundings.x10}},
    },
  },
  bottom: {height: insets.bottom},
}));
