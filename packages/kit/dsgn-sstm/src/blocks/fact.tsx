import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo, type ReactNode} from 'react';
import {View} from 'react-native';
import {Icon} from '../icons/icon';
import {type IconName, IconNames} from '../icons/names';
import {PressArea} from '../pressing/press-area';
import {Typography} from '../text/typography';

export interface FactProps {
  icon?: IconName;
  label: string;
  /** Without it only the label shows: there is nothing yet. */
  value?: string;
  numberOfLines?: number;
  /** Stands at the end, in place of the arrow. */
  side?: ReactNode;
  onPress?: () => void;
  testID?: string;
}

/** What is known under its name: the recipient, the comment, the way to pay. */
export const Fact = memo<FactProps>(({icon, label, value, numberOfLines, side, onPress, testID}) => {
  const {styles, theme} = useStyles(stylesheet);
  const content = (
    <>
      {icon && <Icon name={icon} />}
      <View style={styles.texts}>
        {value ? (
          <>
            <Typography.BodyS style={styles.label}>{label}</Typography.BodyS>
            <Typography.BodyM numberOfLines={numberOfLines}>{value}</Typography.BodyM>
          </>
        ) : (
          <Typography.BodyM style={styles.label}>{label}</Typography.BodyM>
        )}
      </View>
      {onPress && !side && (
        <Icon name={IconNames.chevronsChevronRight16} size={16} color={theme.colors.text.textTertiary} />
      )}
    </>
  );
  return (
    <View style={styles.row} testID={testID}>
      {onPress ? (
        <PressArea onPress={() => onPress()} style={({pressed}) => [styles.main, pressed && styles.pressed]}>
          {content}
        </PressArea>
      ) : (
        <View style={styles.main}>{content}</View>
      )}
      {side}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  row: {...components.rowAI, gap: paddings.x6},
  main: {...components.rowAI, flex: 1, gap: paddings.x6, minHeight: 44, paddingVertical: paddings.x2},
  texts: {flex: 1},
  label: {color: colors.text.textTertiary},
  pressed: {opacity: 0.6},
}));
