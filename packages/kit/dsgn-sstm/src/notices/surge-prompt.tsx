import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {Icon} from '../icons/icon';
import {IconNames} from '../icons/names';
import {Typography} from '../text/typography';
import {AnimatedSurgePromptLayout} from './surge-prompt-layout';
import type {SurgePromptLayoutProps} from './surge-prompt-layout.types';

const SURGE_ICON_WRAPPER_SIZE = 24;

interface ContentProps {
  description: string;
  containerStyles?: StyleProp<ViewStyle>;
}

export interface SurgePromptProps extends ContentProps {
  animationDirection?: SurgePromptLayoutProps['direction'];
}

const SurgePromptContent = ({description, containerStyles}: ContentProps) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={[styles.row, containerStyles]}>
      <View style={styles.icon}>
        <Icon
          name={IconNames.notificationAttention16}
          size={16}
          color={theme.colors.text.onDarkTextAccentSurge}
        />
      </View>
      <Typography.BodyM style={styles.description}>{description}</Typography.BodyM>
    </View>
  );
};

/**
 * Explains that a time slot costs more because of high demand. Its appearance and disappearance are animated.
 */
export const SurgePrompt = memo<SurgePromptProps>(({description, animationDirection, containerStyles}) => (
  <AnimatedSurgePromptLayout direction={animationDirection}>
    <SurgePromptContent description={description} containerStyles={containerStyles} />
  </AnimatedSurgePromptLayout>
));

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  row: {...components.rowAI, gap: paddings.x5},
  icon: {
    ...components.aic,
    justifyContent: 'center',
    width: SURGE_ICON_WRAPPER_SIZE,
    height: SURGE_ICON_WRAPPER_SIZE,
  },
  description: {flex: 1, color: colors.text.textSecondary},
}));
