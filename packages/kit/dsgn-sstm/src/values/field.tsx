import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {Pressable, type PressableStateCallbackType, ScrollView, View} from 'react-native';
import {Icon} from '../icons/icon';
import type {IconName} from '../icons/names';
import {PressArea} from '../pressing/press-area';
import {Typography} from '../text/typography';

export interface FieldProps {
  title: string;
  value: string;
  icon?: IconName;
  onPress?: () => void;
  numberOfLines?: number;
  /** Keeps a long value on one line that can be scrolled. */
  isScrollable?: boolean;
}

/** A value with its label above. */
export const Field = memo<FieldProps>(
  ({title, value, icon, onPress, numberOfLines, isScrollable = false}) => {
    const {styles, theme} = useStyles(stylesheet);
    const shown = (
      <Typography.BodyM numberOfLines={isScrollable ? 1 : numberOfLines}>{value}</Typography.BodyM>
    );
    const texts = (
      <View style={styles.texts}>
        <Typography.BodyS style={styles.title}>{title}</Typography.BodyS>
        {isScrollable ? (
          <ScrollView horizontal showsHorizontalScrollIndicator={false} tabIndex={0}>
            {shown}
          </ScrollView>
        ) : (
          shown
        )}
      </View>
    );
    const sign = icon && <Icon name={icon} size={16} color={theme.colors.text.textTertiary} />;
    if (!onPress) {
      return (
        <View style={styles.row}>
          {texts}
          {sign}
        </View>
      );
    }
    const row = ({pressed}: PressableStateCallbackType) => [styles.row, pressed && styles.pressed];
    // The keyboard must be able to focus the value to scroll it, but can't focus anything inside a button. So
    // only the icon is the button.
    return isScrollable ? (
      <Pressable accessible={false} tabIndex={-1} onPress={onPress} style={row}>
        {texts}
        <PressArea aria-label={title} drawnHeight={16} onPress={onPress}>
          {sign}
        </PressArea>
      </Pressable>
    ) : (
      <PressArea onPress={onPress} style={row}>
        {texts}
        {sign}
      </PressArea>
    );
  },
);

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  row: {...components.rowAI, gap: paddings.x6, minHeight: 44, paddingVertical: paddings.x2},
  texts: {flex: 1, gap: paddings.x1},
  title: {color: colors.text.textSecondary},
  pressed: {opacity: 0.6},
}));
