import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {FullScreenLoader} from '@lmco/dsgn-sstm/views';
import {useResultAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {listenToBackPress, useIsTakingLong} from '@lmco/utils-views';
import {useEffect, useLayoutEffect, useRef} from 'react';
import {StyleSheet, Text, View} from 'react-native';
import type {LoaderMsg} from '../messages';
import {moduleDefinition} from '../module';
import {t} from '../texts';
import {isQuiet, type LoaderState} from '../update';
import {blockContentBelow, blockKeyboard} from './hold-below';

/** Most responses arrive sooner, and a loader that only flashes looks like a fault. */
const VISIBLE_AFTER_MS = 300;
/** Used when the screen shows its own loading state, because a second loader over it would be distracting. */
const QUIET_VISIBLE_AFTER_MS = 4000;
/** After this time, a text explains that the connection is slow. */
const SLOW_TEXT_AFTER_MS = 6000;

type CoverProps = {readonly isQuiet: boolean; readonly explanation: string | undefined};

/** Blocks presses as soon as it is mounted, and keeps the keyboard away from the screens below. */
const LoaderOverlay = ({isQuiet, explanation}: CoverProps) => {
  const cover = useRef<View>(null);
  const {styles} = useStyles(stylesheet);
  const isVisible = useIsTakingLong(isQuiet ? QUIET_VISIBLE_AFTER_MS : VISIBLE_AFTER_MS);
  useEffect(() => listenToBackPress(() => true), []);
  // Making whole screens inert forces the browser to repaint them. That is too slow during a press whose
  // response arrives soon, so at first only the keys are blocked.
  useLayoutEffect(() => (isVisible ? blockContentBelow(cover.current) : blockKeyboard()), [isVisible]);
  const isLate = useIsTakingLong(SLOW_TEXT_AFTER_MS);
  const text = explanation ?? (isLate ? t('late') : undefined);
  useResultAnnounce(isVisible ? text : undefined);
  return (
    <View ref={cover} style={styles.cover} accessibilityViewIsModal>
      {isVisible ? (
        <>
          <FullScreenLoader testID="GlobalLoader" />
          <View style={styles.explanation}>{text ? <Text style={styles.text}>{text}</Text> : null}</View>
        </>
      ) : null}
    </View>
  );
};

/** Covers every screen while a requester holds the loader. */
export const GlobalLoader = connect(moduleDefinition, ({state}: BoundProps<LoaderState, LoaderMsg>) =>
  state.visible ? <LoaderOverlay isQuiet={isQuiet(state)} explanation={state.explanation?.text} /> : null,
);

const stylesheet = createStyleSheet(({colors, paddings, roundings, shadows, typography}) => ({
  cover: StyleSheet.absoluteFill,
  explanation: {
    position: 'absolute',
    top: '50%',
    left: paddings.x8,
    right: paddings.x8,
    marginTop: paddings.x16,
    alignItems: 'center',
  },
  text: {
    ...typography.BodyM,
    color: colors.text.textPrimary,
    textAlign: 'center',
    // The cover is transparent, so the text needs its own background.
    ...shadows.Soft.M,
    backgroundColor: colors.surface.surfacePrimary,
    borderRadius: roundings.x6,
    paddingHorizontal: paddings.x8,
    paddingVertical: paddings.x4,
  },
}));
