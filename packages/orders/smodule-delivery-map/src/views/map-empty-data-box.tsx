import {createStyleSheet, IconNames, makeTransparentColor, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Typography} from '@lmco/dsgn-sstm/views';
import type {ReactNode} from 'react';
import {memo} from 'react';
import {View} from 'react-native';

type CircleProps = {readonly radius: number; readonly color: string; readonly children?: ReactNode};

export const Circle = ({radius, color, children}: CircleProps) => (
  <View
    style={{
      width: radius * 2,
      height: radius * 2,
      borderRadius: radius,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: color,
    }}
  >
    {children}
  </View>
);

/** Ignores touches, so that the map below can still be moved. */
export const Container = ({children}: {readonly children: ReactNode}) => (
  <View style={useStyles(stylesheet).styles.box}>{children}</View>
);

/** Explains above the map why it doesn't show everything. */
export const MapEmptyDataBox = memo(({text}: {readonly text: string}) => {
  const {styles, theme} = useStyles(stylesheet);
  const orange = theme.colors.surface.surfaceBadgeOrange;
  return (
    <Container>
      <Circle radius={16} color={makeTransparentColor(orange, 0.4)}>
        <Circle radius={12} color={orange}>
          <Icon name={IconNames.notificationRoundWarning16} size={16} color={theme.colors.text.textPrimary} />
        </Circle>
      </Circle>
      <Typography.BodyS style={styles.text}>{text}</Typography.BodyS>
    </Container>
  );
});

const stylesheet = createStyleSheet(({colors, components, paddings}) => ({
  box: {
    ...components.rowAI,
    padding: paddings.x4,
    marginHorizontal: paddings.x8,
    marginBottom: paddings.x4,
    borderRadius: 16,
    backgroundColor: colors.surface.surfacePrimary,
    pointerEvents: 'none',
  },
  text: {flexShrink: 1, paddingLeft: paddings.x4},
}));
