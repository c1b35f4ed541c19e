import {useFocusedEffect} from '@lmco/utils-views/views';
import {announceScreenName} from '../screen-names';

/** Says the name of the screen each time it comes to the front. */
export const useScreenNameAnnounce = (text: string | undefined, queue?: boolean): void => {
  useFocusedEffect(() => {
    if (text) announceScreenName(text, queue);
  }, [text, queue]);
};
