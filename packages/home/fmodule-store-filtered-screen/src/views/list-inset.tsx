import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import type {ReactNode} from 'react';
import {View} from 'react-native';
import {getListPadding} from './measures';

/** Side padding of the horizontally scrolling rows in a list of stores. */
export const useListInset = () => useStyles(stylesheet).styles.inset;

export const ListInset = ({children}: {readonly children: ReactNode}) => (
  <View style={useListInset()}>{children}</View>
);

const stylesheet = createStyleSheet((_theme, {screen}) => ({
  inset: {paddingHorizontal: getListPadding(screen.width)},
}));
