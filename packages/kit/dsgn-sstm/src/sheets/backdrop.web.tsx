import {lightColors} from '@lmco/core-theme';
import {View} from 'react-native';
import type {SheetBackdropProps} from './shell.types';

/** Dims what lies behind a sheet. It comes and goes with the sheet, which also takes the presses on it. */
export const BottomSheetBackdrop = ({style, opacity = 1}: SheetBackdropProps) => (
  <View style={[{backgroundColor: lightColors.background.backgroundOverlay}, style, {opacity}]} />
);
