import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {NextStep} from './next-step';

type Props = {readonly step: NextStep; readonly onSoldOutPress: () => void};

/** Stands over the button, on a ground that holds both. */
export const NextStepLine = memo(({step, onSoldOutPress}: Props) => {
  const {text, progress, leadsToSoldOut = false} = step;
  const {styles, theme} = useStyles(stylesheet);
  return (
    <>
      <View style={styles.ground} />
      {leadsToSoldOut ? (
        <PressArea role="button" onPress={onSoldOutPress} style={styles.link} testID="SoldOutHint">
          <Typography.BodySBold>{text}</Typography.BodySBold>
          <Icon name={IconNames.chevronsChevronDown24} size={16} color={theme.colors.text.textSecondary} />
        </PressArea>
      ) : (
        <View style={styles.line} aria-live="polite" testID="NextStep">
          <Typography.BodySBold numberOfLines={2} style={styles.text}>
            {text}
          </Typography.BodySBold>
          {progress === undefined ? null : (
            <View style={styles.track} aria-hidden>
              <View style={[styles.done, {width: `${Math.round(progress * 100)}%`}]} />
            </View>
          )}
        </View>
      )}
    </>
  );
});

const stylesheet = createStyleSheet(({components, paddings, shadows, colors: {surface}}, {insets}) => {
  const line = {gap: paddings.x3, paddingVertical: paddings.x5, paddingHorizontal: paddings.x16};
  return {
    // As far from the button on all its sides.
    ground: {
      ...shadows.Soft.M,
      position: 'absolute',
      top: 0,
      left: paddings.x4,
      right: paddings.x4,
      bottom: Math.max(insets.bottom, paddings.x8) - paddings.x4,
      borderRadius: 36,
      backgroundColor: surface.surfacePrimary,
    },
    line,
    link: {...line, ...components.rowAI, justifyContent: 'center'},
    text: {textAlign: 'center'},
    track: {height: 4, borderRadius: 2, overflow: 'hidden', backgroundColor: surface.surfaceSolidTertiary},
    done: {height: '100%', borderRadius: 2, backgroundColor: surface.surfaceAccent},
  };
});
