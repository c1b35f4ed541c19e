import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {useTimer} from './use-timer';

/** A separate component, so that each second only re-renders the time. */
export const Timer = ({isProcessing}: {readonly isProcessing: boolean}) => {
  const {styles} = useStyles(stylesheet);
  return <Typography.BodyM style={styles.time}>{useTimer(isProcessing)}</Typography.BodyM>;
};

const stylesheet = createStyleSheet(({colors}) => ({
  time: {color: colors.surface.surfaceAccentBlack, fontVariant: ['tabular-nums']},
}));
