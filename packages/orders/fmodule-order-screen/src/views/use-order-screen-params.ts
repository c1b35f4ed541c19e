import {applyMask, createStyleSheet, parseMask, useStyles} from '@lmco/dsgn-sstm';
import {useMemo} from 'react';
import {useWindowDimensions} from 'react-native';
import {HEADER_HEIGHT} from './order-header';

/** Share of the window height after which the bottom sheet would hide the map. */
const MAP_SHARE = 0.6;
const SCROLL_LENGTH_WITHOUT_MAP = 100;

type Options = {readonly isModal: boolean; readonly isShowMap: boolean};

/**
 * Returns how far the screen scrolls until its title is hidden, and the space to reserve for the status bar.
 */
export const useOrderScreenParams = ({isModal, isShowMap}: Options) => {
  const {height} = useWindowDimensions();
  const {top} = useStyles(stylesheet).styles.insets;
  return {
    scrollLength: isShowMap ? height * MAP_SHARE - HEADER_HEIGHT - top : SCROLL_LENGTH_WITHOUT_MAP,
    safeAreaPaddingTop: isModal ? 0 : top,
  };
};

/** Formats a text with a mask such as "+7 [000] [000]-[00]-[00]". */
export const useMask = (value: string, mask: string): string => {
  const pattern = useMemo(() => parseMask(mask), [mask]);
  return useMemo(() => applyMask(pattern, value).text, [pattern, value]);
};

const stylesheet = createStyleSheet((_, {insets}) => ({insets: {top: insets.top}}));
