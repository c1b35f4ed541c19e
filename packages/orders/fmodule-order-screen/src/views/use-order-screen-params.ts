import {applyMask, createStyleSheet, readMask, useStyles} from '@lmco/dsgn-sstm';
import {useMemo} from 'react';
import {useWindowDimensions} from 'react-native';
import {HEADER_HEIGHT} from './order-header';

/** Of the window, down to where the sheet would hide the map. */
const MAP_SHARE = 0.6;
const WITHOUT_MAP = 100;

type Asked = {readonly isModal: boolean; readonly isShowMap: boolean};

/** How far the page scrolls until its first words are gone, and what it keeps free for the status bar. */
export const useOrderScreenParams = ({isModal, isShowMap}: Asked) => {
  const {height} = useWindowDimensions();
  const {top} = useStyles(stylesheet).styles.insets;
  return {
    scrollLength: isShowMap ? height * MAP_SHARE - HEADER_HEIGHT - top : WITHOUT_MAP,
    safeAreaPaddingTop: isModal ? 0 : top,
  };
};

/** A text as the mask prints it: "+7 [000] [000]-[00]-[00]". */
export const useMask = (value: string, mask: string): string => {
  const pattern = useMemo(() => readMask(mask), [mask]);
  return useMemo(() => applyMask(pattern, value).text, [pattern, value]);
};

const stylesheet = createStyleSheet((_, {insets}) => ({insets: {top: insets.top}}));
