import {usePreventRemove} from '@lmco/smodule-navigation/views';

/** Blocks the system back button and gesture while a request runs. */
export const PreventClosing = () => {
  usePreventRemove(true);
  return null;
};
