import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';
import {Typography} from '../text/typography';
import {LeftView, type LeftViewProps} from './left-view';

export interface ToastProps {
  text: string;
  title?: string;
  leftView?: LeftViewProps;
}

/** A dark box with a short message. The parent positions and removes it. */
export const Toast = memo<ToastProps>(({text, title, leftView}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.plate} role="status">
      {leftView && <LeftView {...leftView} />}
      <View style={styles.texts}>
        {title ? <Typography.BodyMBold style={styles.text}>{title}</Typography.BodyMBold> : null}
        <Typography.BodyM style={styles.text}>{text}</Typography.BodyM>
      </View>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings, roundings, shadows}) => ({
  plate: {
    ...components.rowAI,
    ...shadows.Hard.M,
    paddingVertical: paddings.x6,
    paddingHorizontal: paddings.x8,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceAccentBlack,
  },
  texts: {flex: 1, gap: paddings.x1},
  text: {color: colors.text.onDarkTextPrimary},
}));
