import {createStyleSheet, useStyles} from '@lmco/core-theme';
import type {PropsWithChildren} from 'react';
import {Pressable, View} from 'react-native';
import {KeyboardRoom} from '../layout/keyboard-room';
import {motion} from '../motion/motion';
import {usePressBeside} from '../pressing/beside';
import {PullDown} from './pull-down';

export interface ModalFrameProps extends PropsWithChildren {
  /** Called by a press beside the card, and by a pull downwards. */
  onOverlayPress?: () => void;
  isClosingDisabled?: boolean;
  isRounded?: boolean;
  /** It takes the place of another card, so it stands there at once. */
  isStill?: boolean;
  testID?: string;
  cardTestID?: string;
}

/** A card that rises to the bottom of its screen, over what is dimmed behind it. */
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
      {/* A second way to close, for the finger only: the header, "back" and Escape serve everybody. */}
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

/** In a browser the second half of a double tap would else take the focus from the card's field, and its keyboard. */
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
    // A long content scrolls inside.
    flexShrink: 1,
    overflow: 'hidden',
    backgroundColor: colors.surface.surfacePrimary,
    variants: {
      isRounded: {true: {borderTopLeftRadius: roundings.x10, borderTopRightRadius: roundings.x10}},
    },
  },
  bottom: {height: insets.bottom},
}));
