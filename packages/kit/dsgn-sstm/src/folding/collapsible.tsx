import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {type PropsWithChildren, useState} from 'react';
import {View} from 'react-native';
import {motion} from '../motion/motion';
import {PressArea} from '../pressing/press-area';
import {Typography} from '../text/typography';
import {t} from '../texts';

const ANIMATION_MS = 240;

/** The opacity of the content right after it has changed, and afterwards. */
export enum OpacityState {
  HALF_SHOW = 0.5,
  SHOW = 1,
}

const Frame = motion.withStyleTransition(View, ['height'], ANIMATION_MS);
const Content = motion.makeAppearingView({opacity: OpacityState.HALF_SHOW}, ANIMATION_MS);

export interface CollapsibleProps extends PropsWithChildren {
  isOpen: boolean;
  /** If missing, there is no button to expand the content. */
  onToggle?: () => void;
  testID?: string;
}

/**
 * Animates the height when its content is expanded or collapsed. The parent renders the content for each
 * state.
 */
export const Collapsible = ({isOpen, onToggle, testID, children}: CollapsibleProps) => {
  const {styles} = useStyles(stylesheet);
  const [height, setHeight] = useState<number>();
  return (
    <View testID={testID}>
      <Frame style={[styles.frame, {height}]}>
        <Content
          key={String(isOpen)}
          style={styles.content}
          onLayout={({nativeEvent: {layout}}) => setHeight(layout.height)}
        >
          {children}
        </Content>
      </Frame>
      {onToggle && (
        <PressArea
          onPress={onToggle}
          aria-expanded={isOpen}
          drawnHeight={36}
          style={({pressed}) => [styles.button, pressed && styles.pressed]}
        >
          <Typography.BodyMBold style={styles.label}>
            {isOpen ? t('collapseAll') : t('expandAll')}
          </Typography.BodyMBold>
        </PressArea>
      )}
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  frame: components.hidden,
  // The content keeps its own height while the frame's height is animated.
  content: {flexShrink: 0, gap: paddings.x4},
  button: {alignSelf: 'flex-start', paddingVertical: paddings.x4},
  pressed: {opacity: 0.6},
  label: {color: colors.text.textAccentVekto},
}));
