import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {ScrollView, View} from 'react-native';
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
  /** A long value stays on one line, along which it can be moved. */
  isScrollable?: boolean;
}

/** A value under its name. */
export const Field = memo<FieldProps>(
  ({title, value, icon, onPress, numberOfLines, isScrollable = false}) => {
    const {styles, theme} = useStyles(stylesheet);
    const shown = (
      <Typography.BodyM numberOfLines={isScrollable ? 1 : numberOfLines}>{value}</Typography.BodyM>
    );
    const content = (
      <>
        <View style={styles.texts}>
          <Typography.BodyS style={styles.title}>{title}</Typography.BodyS>
          {isScrollable ? (
            <ScrollView horizontal showsHorizontalScrollIndicator={false}>
              {shown}
            </ScrollView>
          ) : (
            shown
          )}
        </View>
        {icon && <Icon name={icon} size={16} color={theme.colors.text.textTertiary} />}
      </>
    );
    return onPress ? (
      <PressArea onPress={onPress} style={({pressed}) => [styles.row, pressed && styles.pressed]}>
        {content}
      </PressArea>
    ) : (
      <View style={styles.row}>{content}</View>
    );
  },
);

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  row: {...components.rowAI, gap: paddings.x6, minHeight: 44, paddingVertical: paddings.x2},
  texts: {flex: 1, gap: paddings.x1},
  title: {color: colors.text.textSecondary},
  pressed: {opacity: 0.6},
}));
