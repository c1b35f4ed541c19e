/**
 * Whether a part of the map may load later. A missing one, such as the letters of a rare script, never will,
 * and each retry would redraw the whole map.
 */
export const canLoadLater = (error: Error & {readonly status?: number}): boolean => {
  const {status, message} = error;
  return status === undefined ? /fetch|network/i.test(message) : status < 400 || status >= 500;
};
