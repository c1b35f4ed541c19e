import {useIsFocused} from '@lmco/smodule-navigation/views';
import {memo} from 'react';
import {StatusBar} from 'react-native';

type Props = {readonly isCurrentSlideDark: boolean};

/** Keeps the system's status bar readable above the slide. */
export const StoriesStatusBar = memo(({isCurrentSlideDark}: Props) =>
  useIsFocused() ? (
    <StatusBar animated barStyle={isCurrentSlideDark ? 'light-content' : 'dark-content'} />
  ) : null,
);
