/*
 * Shows a short label as a pressable text that fades while pressed.
 */
import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {PressArea} from '../pressing/press-area';
import {PlainText} from '../text/text-by-style';

export interface PressableTextProps {
  label: string;
  onPress?: () => void;
}

export const PressableText = ({label, onPress}: PressableTextProps) => {
  // The theme supplies the label's line height as drawnHeight. It comes from the same BodySBold as
  // the label's font, so change the two together.
  const {styles, theme} = useStyles(stylesheet);
  return (
    <PressArea
      onPress={() => onPress?.()}
      drawnHeight={theme.deprecatedTypography.BodySBold.lineHeight}
      style={({pressed}) => [styles.box, pressed && styles.pressed]}
    >
      <PlainText style={styles.label}>{label}</PlainText>
    </PressArea>
  );
};

const stylesheet = createStyleSheet(({paddings, deprecatedTypography, colors}) => ({
  box: {marginTop: paddings.x6},
  pressed: {opacity: 0.6},
  label: {...deprecatedTypography.BodySBold, color: colors.surface.surfaceBadgeGreen},
}));
