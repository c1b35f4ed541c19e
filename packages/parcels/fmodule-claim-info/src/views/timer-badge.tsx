import {useSignal} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, Shadows, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {getFormattedTimer} from '../selectors';
import type {TimerState} from '../state';

type Props = {readonly timer: TimerState; readonly isHidden?: boolean};

/** Duration of the courier search. Only this component re-renders every second. */
export const TimerBadge = ({timer, isHidden = false}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {state: seconds} = useSignal(timer.seconds);
  return (
    <View style={styles.badge} aria-hidden={isHidden} testID="ClaimTimer">
      <Icon name={IconNames.lineTime24} size={20} />
      <Typography.BodyMBold style={styles.digits}>{getFormattedTimer(seconds)}</Typography.BodyMBold>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  badge: {
    ...components.rowAI,
    gap: paddings.x2,
    height: 36,
    paddingHorizontal: paddings.x6,
    borderRadius: roundings.Rounded,
    backgroundColor: colors.surface.surfacePrimary,
    ...Shadows.Hard.S,
  },
  digits: {fontVariant: ['tabular-nums']},
}));
