import BottomSheet, {type BottomSheetBackgroundProps, BottomSheetScrollView} from '@gorhom/bottom-sheet';
import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {useEffect, useRef} from 'react';
import {View} from 'react-native';
import {useDismissal} from '../portal/use-dismissal';
import {BottomSheetBackdrop} from './backdrop';
import type {ShellProps} from './shell.types';

/** The library's own one has English words for screen readers. */
const Background = ({style, pointerEvents}: BottomSheetBackgroundProps) => (
  <View pointerEvents={pointerEvents} style={[style, useStyles(stylesheet).styles.card]} />
);

const LibrarySheet = ({
  isInFront,
  isOpen,
  onClosed,
  backdropComponent = BottomSheetBackdrop,
  testID,
  hasOwnScroll = false,
  header,
  children,
}: ShellProps) => {
  const {styles, theme} = useStyles(stylesheet, {isInFront});
  const sheet = useRef<BottomSheet>(null);
  const hasStarted = useRef(false);
  const latest = useRef(onClosed);
  latest.current = onClosed;

  useEffect(() => {
    if (isOpen) sheet.current?.snapToIndex(0);
    // The library overhears a call to close what it has yet to measure, and would open it all the same.
    else if (hasStarted.current) sheet.current?.close();
    else latest.current();
  }, [isOpen]);

  useDismissal(isInFront ? () => sheet.current?.close() : undefined);

  return (
    <View
      style={styles.layer}
      testID={testID}
      aria-modal={isInFront}
      aria-hidden={!isInFront}
      importantForAccessibility={isInFront ? 'auto' : 'no-hide-descendants'}
    >
      <BottomSheet
        ref={sheet}
        onAnimate={() => {
          hasStarted.current = true;
        }}
        enablePanDownToClose
        onClose={onClosed}
        topInset={styles.layer.paddingTop + theme.paddings.x12}
        backdropComponent={backdropComponent}
        handleComponent={null}
        backgroundComponent={Background}
        keyboardBlurBehavior="restore"
        accessible={false}
        {...(hasOwnScroll && FULL)}
      >
        {hasOwnScroll ? (
          <View style={styles.list}>
            {header}
            {children}
          </View>
        ) : (
          <BottomSheetScrollView
            bounces={false}
            stickyHeaderIndices={header ? STICKY_HEADER : undefined}
            contentContainerStyle={styles.content}
          >
            {header}
            {children}
          </BottomSheetScrollView>
        )}
      </BottomSheet>
    </View>
  );
};

const STICKY_HEADER = [0];
const FULL = {snapPoints: ['100%'], enableDynamicSizing: false};

const stylesheet = createStyleSheet(({colors, roundings}, {insets}) => ({
  layer: {
    position: 'absolute',
    inset: 0,
    zIndex: 100,
    paddingTop: insets.top,
    variants: {isInFront: {false: {opacity: 0, pointerEvents: 'none'}}},
  },
  card: {
    backgroundColor: colors.surface.surfacePrimary,
    borderTopLeftRadius: roundings.x10,
    borderTopRightRadius: roundings.x10,
  },
  content: {paddingBottom: insets.bottom},
  list: {flex: 1},
}));

export default LibrarySheet;
