import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {Pressable} from 'react-native';
import {PlainText} from '../text/text-by-style';

export interface TextBadgeProps {
  text: string;
  textWidth?: number;
  onPress?: () => void;
}

/**
 * The caption under a carousel's button. Hidden from screen readers and the keyboard, because the button has
 * the same label.
 */
export const TextBadge = memo<TextBadgeProps>(({text, textWidth, onPress}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <Pressable
      accessible={false}
      aria-hidden
      tabIndex={-1}
      onPress={() => onPress?.()}
      style={[styles.pill, {width: textWidth}]}
    >
      <PlainText style={styles.text} numberOfLines={text.trim().includes(' ') ? 2 : 1}>
        {text}
      </PlainText>
    </Pressable>
  );
});

const stylesheet = createStyleSheet(({paddings, roundings, typography, components}) => ({
  pill: {
    ...components.row,
    // Lets the text use the full width of the column.
    marginHorizontal: -paddings.x4,
    alignSelf: 'center',
    justifyContent: 'center',
    marginTop: paddings.x1,
    paddingHorizontal: paddings.x4,
    borderRadius: roundings.Rounded,
  },
  text: {...typography.BodySBold, flexShrink: 1, textAlign: 'center'},
}));
