import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {combineTestID} from '@lmco/utils-views';
import {View, type ViewStyle} from 'react-native';

export interface DividerProps {
  type?: 'horizontal' | 'vertical';
  borderStyle?: ViewStyle['borderStyle'];
  color?: string;
  prefixTestID?: string;
}

/**
 * Shows one edge of a bordered box and clips the rest, because not every platform can draw a single dashed
 * border.
 */
export const Divider = ({type = 'horizontal', borderStyle = 'solid', color, prefixTestID}: DividerProps) => {
  const {styles, theme} = useStyles(stylesheet, {type});
  const borderColor = color ?? theme.colors.surface.surfaceSolidTertiary;
  return (
    <View style={styles.clip} aria-hidden>
      <View
        accessible
        accessibilityRole="none"
        testID={combineTestID(prefixTestID, 'divider')}
        style={[styles.line, {borderStyle, borderColor}]}
      />
    </View>
  );
};

const lineSizes = {
  horizontal: {width: '100%', height: 1},
  vertical: {width: 1, height: '100%'},
} as const;

const stylesheet = createStyleSheet({
  clip: {overflow: 'hidden', variants: {type: lineSizes}},
  line: {borderWidth: 1, variants: {type: lineSizes}},
});
