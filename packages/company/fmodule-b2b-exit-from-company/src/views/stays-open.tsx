import {usePreventRemove} from '@lmco/smodule-navigation/views';

/** Blocks the system back button and gesture while a request runs. */
export const StaysOpen = () => {
  usePreventRemove(true);
  return null;
};
