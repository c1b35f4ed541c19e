import {useFocusedEffect} from '@lmco/utils-views/views';
import {announceScreenName} from '../screen-names';

/** Announces the name of the screen each time it gets the focus. */
export const useScreenNameAnnounce = (text: string | undefined, queue?: boolean): void => {
  useFocusedEffect(() => {
    if (text) announceScreenName(text, queue);
  }, [text, queue]);
};
