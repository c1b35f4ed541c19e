import type {SheetBackdropProps} from '@lmco/dsgn-sstm/views';
import {BottomSheetBackdrop} from '@lmco/dsgn-sstm/views';
import {Pressable} from 'react-native';

export type DebugPanelBackdropProps = SheetBackdropProps & {readonly onPress?: () => void};

/** Only its owner hears of a press: the sheet would close without telling. */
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
