import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo, type ReactNode} from 'react';
import {View} from 'react-native';
import {Icon} from '../icons/icon';
import {type IconName, IconNames} from '../icons/names';
import {PressArea} from '../pressing/press-area';
import {Typography} from '../text/typography';

export interface LabeledValueProps {
  icon?: IconName;
  label: string;
  /** If missing, only the label is shown. */
  value?: string;
  numberOfLines?: number;
  /** Shown at the end instead of the arrow. */
  side?: ReactNode;
  onPress?: () => void;
  testID?: string;
}

/** A value with its label above, for example the recipient, the comment or the payment method. */
export const LabeledValue = memo<LabeledValueProps>(
  ({icon, label, value, numberOfLines, side, onPress, testID}) => {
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
          <PressArea
            onPress={() => onPress()}
            style={({pressed}) => [styles.main, pressed && styles.pressed]}
          >
            {content}
          </PressArea>
        ) : (
          <View style={styles.main}>{content}</View>
        )}
        {side}
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  row: {...components.rowAI, gap: paddings.x6},
  main: {...components.rowAI, flex: 1, gap: paddings.x6, minHeight: 44, paddingVertical: paddings.x2},
  texts: {flex: 1},
  label: {color: colors.text.textTertiary},
  pressed: {opacity: 0.6},
}));
