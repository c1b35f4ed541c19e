import {lightColors} from '@lmco/core-theme';
import {View} from 'react-native';
import type {SheetBackdropProps} from './shell.types';

/** Dims the screen behind a sheet. The sheet animates it and handles presses on it. */
export const BottomSheetBackdrop = ({style, opacity = 1}: SheetBackdropProps) => (
  <View style={[{backgroundColor: lightColors.background.backgroundOverlay}, style, {opacity}]} />
);
