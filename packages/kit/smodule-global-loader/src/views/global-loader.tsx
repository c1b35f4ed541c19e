import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {FullScreenLoader} from '@lmco/dsgn-sstm/views';
import {listenToBackPress, useIsLate} from '@lmco/utils-views';
import {useEffect, useLayoutEffect, useRef} from 'react';
import {StyleSheet, Text, View} from 'react-native';
import type {LoaderMsg} from '../messages';
import {moduleDefinition} from '../module';
import {t} from '../texts';
import {isQuiet, type LoaderState} from '../update';
import {holdBelow, holdKeys} from './hold-below';

/** Most answers come sooner, and a loader that only flashes looks like a fault. */
const SEEN_AFTER_MS = 300;
/** Where the page itself says that it is busy, a second loader over it is only restless. */
const SEEN_LATE_AFTER_MS = 4000;
/** Who waits longer than that wonders whether anything still happens. */
const EXPLAINED_AFTER_MS = 6000;

/** Takes every press from the beginning, and keeps the keyboard from what it covers. */
const Cover = ({isQuiet}: {readonly isQuiet: boolean}) => {
  const cover = useRef<View>(null);
  const {styles} = useStyles(stylesheet);
  const isSeen = useIsLate(isQuiet ? SEEN_LATE_AFTER_MS : SEEN_AFTER_MS);
  useEffect(() => listenToBackPress(() => true), []);
  // Shutting off whole screens makes the browser paint them anew: not in the middle of a press whose answer is there soon.
  useLayoutEffect(() => (isSeen ? holdBelow(cover.current) : holdKeys()), [isSeen]);
  const isExplained = useIsLate(EXPLAINED_AFTER_MS);
  return (
    <View ref={cover} style={styles.cover} accessibilityViewIsModal>
      {isSeen ? (
        <>
          <FullScreenLoader testID="GlobalLoader" />
          <View style={styles.explanation} role="status">
            {isExplained ? <Text style={styles.text}>{t('late')}</Text> : null}
          </View>
        </>
      ) : null}
    </View>
  );
};

/** Covers every screen while somebody holds the loader. */
export const GlobalLoader = connect(moduleDefinition, ({state}: BoundProps<LoaderState, LoaderMsg>) =>
  state.visible ? <Cover isQuiet={isQuiet(state)} /> : null,
);

const stylesheet = createStyleSheet(({colors, paddings, roundings, typography}) => ({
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
    // The page shines through the cover.
    backgroundColor: colors.background.backgroundPrimary,
    borderRadius: roundings.x6,
    paddingHorizontal: paddings.x8,
    paddingVertical: paddings.x4,
  },
}));
