import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {FullScreenLoader} from '@lmco/dsgn-sstm/views';
import {useEffect, useLayoutEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import type {LoaderMsg} from '../messages';
import {moduleDefinition} from '../module';
import type {LoaderState} from '../update';
import {holdBelow} from './hold-below';

/** Most answers come sooner, and a loader that only flashes looks like a fault. */
const SEEN_AFTER_MS = 300;

/** Takes every press from the beginning, and keeps the keyboard from what it covers. */
const Cover = () => {
  const cover = useRef<View>(null);
  useLayoutEffect(() => holdBelow(cover.current), []);
  const [isSeen, setIsSeen] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsSeen(true), SEEN_AFTER_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View ref={cover} style={styles.cover} accessibilityViewIsModal>
      <View style={[styles.cover, !isSeen && styles.unseen]}>
        <FullScreenLoader testID="GlobalLoader" />
      </View>
    </View>
  );
};

/** Covers every screen while somebody holds the loader. */
export const GlobalLoader = connect(moduleDefinition, ({state}: BoundProps<LoaderState, LoaderMsg>) =>
  state.visible ? <Cover /> : null,
);

const styles = StyleSheet.create({cover: StyleSheet.absoluteFill, unseen: {opacity: 0}});
