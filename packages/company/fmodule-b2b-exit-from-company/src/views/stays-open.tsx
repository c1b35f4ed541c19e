import {usePreventRemove} from '@lmco/smodule-navigation/views';

/** While an answer is awaited the phone's own ways to close a window are shut too. */
export const StaysOpen = () => {
  usePreventRemove(true);
  return null;
};
