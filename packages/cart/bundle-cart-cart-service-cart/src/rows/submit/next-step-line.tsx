import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {NextStep} from './next-step';

type Props = {
  readonly step: NextStep;
  /** Height of the button. */
  readonly buttonHeight: number;
  readonly onSoldOutPress: () => void;
  /** Receives the height of the line together with the button. */
  readonly onHeightChange: (height: number) => void;
};

/** The line above the button, with a background for both. The button doesn't move when the line appears. */
export const NextStepLine = memo(({step, buttonHeight, onSoldOutPress, onHeightChange}: Props) => {
  const {text, progress, leadsToSoldOut = false} = step;
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View
      style={[styles.ground, {paddingBottom: buttonHeight}]}
      onLayout={({nativeEvent: {layout}}) => onHeightChange(layout.height)}
    >
      {leadsToSoldOut ? (
        <PressArea role="button" onPress={onSoldOutPress} style={styles.link} testID="SoldOutHint">
          <Typography.BodySBold>{text}</Typography.BodySBold>
          <Icon name={IconNames.chevronsChevronDown24} size={16} color={theme.colors.text.textSecondary} />
        </PressArea>
      ) : (
        <View style={styles.line} testID="NextStep">
          <Typography.BodySBold aria-live="polite" numberOfLines={2} style={styles.text}>
            {text}
          </Typography.BodySBold>
          {progress === undefined ? null : (
            <View style={styles.track} aria-hidden>
              <View style={[styles.done, {width: `${Math.round(progress * 100)}%`}]} />
            </View>
          )}
        </View>
      )}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings, shadows, colors: {surface}}) => {
  const line = {gap: paddings.x3, paddingVertical: paddings.x5, paddingHorizontal: paddings.x8};
  return {
    // Reaches down to the edge of the window, otherwise rows would be visible below it.
    ground: {
      ...shadows.Soft.M,
      position: 'absolute',
      left: 0,
      right: 0,
      bottom: 0,
      borderTopLeftRadius: roundings.x10,
      borderTopRightRadius: roundings.x10,
      backgroundColor: surface.surfacePrimary,
    },
    line,
    link: {...line, ...components.rowAI, justifyContent: 'center'},
    text: {textAlign: 'center'},
    track: {height: 4, borderRadius: 2, overflow: 'hidden', backgroundColor: surface.surfaceSolidTertiary},
    done: {height: '100%', borderRadius: 2, backgroundColor: surface.surfaceAccent},
  };
});
