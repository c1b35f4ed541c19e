import BottomSheet, {BottomSheetScrollView} from '@gorhom/bottom-sheet';
import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {useEffect, useRef} from 'react';
import {BackHandler, View} from 'react-native';
import {BottomSheetBackdrop} from './backdrop';
import type {ShellProps} from './shell.types';

const LibrarySheet = ({
  isOpen,
  onClosed,
  label,
  backdropComponent = BottomSheetBackdrop,
  testID,
  header,
  children,
}: ShellProps) => {
  const {styles, theme} = useStyles(stylesheet);
  const sheet = useRef<BottomSheet>(null);

  useEffect(() => {
    if (isOpen) sheet.current?.snapToIndex(0);
    else sheet.current?.close();
  }, [isOpen]);

  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      sheet.current?.close();
      return true;
    });
    return () => subscription.remove();
  }, []);

  return (
    <View style={styles.layer} testID={testID} aria-label={label} aria-modal>
      <BottomSheet
        ref={sheet}
        enablePanDownToClose
        onClose={onClosed}
        topInset={styles.layer.paddingTop + theme.paddings.x12}
        backdropComponent={backdropComponent}
        handleComponent={null}
        backgroundStyle={styles.card}
        keyboardBlurBehavior="restore"
        accessible={false}
      >
        <BottomSheetScrollView
          bounces={false}
          stickyHeaderIndices={header ? STICKY_HEADER : undefined}
          contentContainerStyle={styles.content}
        >
          {header}
          {children}
        </BottomSheetScrollView>
      </BottomSheet>
    </View>
  );
};

const STICKY_HEADER = [0];

const stylesheet = createStyleSheet(({colors, roundings}, {insets}) => ({
  layer: {position: 'absolute', top: 0, bottom: 0, left: 0, right: 0, zIndex: 100, paddingTop: insets.top},
  card: {
    backgroundColor: colors.surface.surfacePrimary,
    borderTopLeftRadius: roundings.x10,
    borderTopRightRadius: roundings.x10,
  },
  content: {paddingBottom: insets.bottom},
}));

export default LibrarySheet;
