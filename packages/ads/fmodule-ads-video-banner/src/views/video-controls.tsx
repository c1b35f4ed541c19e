import {createStyleSheet, IconNames, setTransparency, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import type {StyleProp, ViewStyle} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly isMuted: boolean;
  readonly style?: StyleProp<ViewStyle>;
  readonly testID?: string | undefined;
  readonly onMuteControl: () => void;
};

/** Turns the sound on and off. */
export const VideoControls = ({isMuted, style, testID, onMuteControl}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <PressArea
      drawnHeight={32}
      aria-label={t(isMuted ? 'soundOn' : 'soundOff')}
      onPress={onMuteControl}
      style={[styles.button, style]}
      testID={combineTestID(testID, isMuted ? 'UnmuteButton' : 'MuteButton')}
    >
      <Icon
        name={isMuted ? IconNames.videoSoundOff16 : IconNames.videoSoundOn16}
        size={16}
        color={theme.colors.text.onDarkTextPrimary}
      />
    </PressArea>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  button: {
    position: 'absolute',
    right: paddings.x4,
    bottom: paddings.x4,
    padding: paddings.x4,
    borderRadius: roundings.x6,
    backgroundColor: setTransparency(colors.surface.surfaceAccentBlack, 0.32),
  },
}));
