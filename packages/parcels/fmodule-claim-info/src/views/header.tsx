import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {TimerState} from '../state';
import {tPage} from '../texts';
import {TimerBadge} from './timer-badge';

type Props = {readonly timer: TimerState | null; readonly onClosePress: () => void};

/** Floats over the map. Touches between its elements move the map. */
export const Header = ({timer, onClosePress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <View style={styles.side} />
      {timer ? <TimerBadge timer={timer} isHidden /> : null}
      <View style={[styles.side, styles.end]}>
        <ButtonRound
          icon={IconNames.lineCross24}
          size="m"
          shadow={{style: 'soft', size: 'm'}}
          accessibilityLabel={tPage('a11y.close')}
          onPress={onClosePress}
          prefixTestID="Close"
        />
      </View>
    </View>
  );
};

/** Header of the map flow. Its back button is in the same place as on the previous pages. */
export const ClaimInfoHeader = ({timer, onClosePress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <View style={styles.side}>
        <ButtonRound
          icon={IconNames.arrowsArrowLeft24}
          shadow={{style: 'soft', size: 'm'}}
          onPress={onClosePress}
          prefixTestID="ClaimBack"
        />
      </View>
      {timer ? <TimerBadge timer={timer} /> : null}
      <View style={styles.side} />
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings}, {insets}) => ({
  row: {
    ...components.rowAISB,
    position: 'absolute',
    // Above the background that appears when the content scrolls under the header.
    zIndex: 3,
    top: insets.top + paddings.x6,
    left: paddings.x8,
    right: paddings.x8,
    pointerEvents: 'box-none',
  },
  side: {flex: 1, alignItems: 'flex-start', pointerEvents: 'box-none'},
  end: {alignItems: 'flex-end'},
}));
