import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';
import {Icon} from '../icons/icon';
import {IconNames} from '../icons/names';
import {PlainText} from './text-by-style';

export interface MainTextRowProps {
  text: string;
  /** Shows a copy icon. The element around the row handles the presses. */
  canCopy?: boolean;
}

export const MainTextRow = memo<MainTextRowProps>(({text, canCopy = false}) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <PlainText style={styles.text}>{text}</PlainText>
      {canCopy && (
        <Icon name={IconNames.generalCopy24} color={theme.colors.text.textTertiary} style={styles.icon} />
      )}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, deprecatedTypography}) => ({
  row: {...components.rowSB, alignItems: 'flex-start', gap: paddings.x4, marginTop: paddings.x6},
  text: {...deprecatedTypography.BodyM, flexShrink: 1},
  icon: {marginTop: -paddings.x1},
}));
