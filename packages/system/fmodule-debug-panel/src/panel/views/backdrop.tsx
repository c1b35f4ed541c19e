import type {SheetBackdropProps} from '@lmco/dsgn-sstm/views';
import {BottomSheetBackdrop} from '@lmco/dsgn-sstm/views';
import {Pressable} from 'react-native';

export type DebugPanelBackdropProps = SheetBackdropProps & {readonly onPress?: () => void};

/** A press only calls `onPress`, because the sheet itself would close without notifying the panel. */
export const DebugPanelBackdrop = ({style, onPress, ...rest}: DebugPanelBackdropProps) => (
  <Pressable style={style} onPress={onPress} accessible={false} focusable={false} aria-hidden>
    <BottomSheetBackdrop
      {...rest}
      style={style}
      opacity={0.4}
      appearsOnIndex={0}
      disappearsOnIndex={-1}
      pressBehavior="none"
    />
  </Pressable>
);
