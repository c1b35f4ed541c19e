import {BottomSheetBackdrop as Backdrop, type BottomSheetBackdropProps} from '@gorhom/bottom-sheet';
import {lightColors} from '@lmco/core-theme';
import type {SheetBackdropProps} from './shell.types';

/** Dims what lies behind a sheet, as far as the sheet is open. */
export const BottomSheetBackdrop = ({
  style,
  opacity = 1,
  appearsOnIndex = 0,
  disappearsOnIndex = -1,
  pressBehavior = 'close',
  ...props
}: SheetBackdropProps) => (
  <Backdrop
    {...(props as BottomSheetBackdropProps)}
    style={[{backgroundColor: lightColors.background.backgroundOverlay}, style]}
    opacity={opacity}
    appearsOnIndex={appearsOnIndex}
    disappearsOnIndex={disappearsOnIndex}
    pressBehavior={pressBehavior}
  />
);
