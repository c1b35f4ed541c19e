import {type RefObject, useEffect, useRef} from 'react';
import type {HostInstance, View} from 'react-native';
import type {Box} from './box';

type Notice = RefObject<Pick<HostInstance, 'getBoundingClientRect'> | null>;

/** They float over all else, bubbles included. */
const notices = new Set<Notice>();

export const addNotice = (notice: Notice) => {
  notices.add(notice);
  return () => {
    notices.delete(notice);
  };
};

/** The ref of a notice: a bubble that would lie under it waits until it has gone. */
export const useNoticeOverBubbles = (): RefObject<View | null> => {
  const notice = useRef<View>(null);
  useEffect(() => addNotice(notice), []);
  return notice;
};

/** Whether a bubble at this place in the window couldn't be read. */
export const isUnderNotice = ({x, y, width, height}: Box): boolean =>
  [...notices].some(({current}) => {
    const box = current?.getBoundingClientRect();
    return (
      box !== undefined &&
      box.x < x + width &&
      x < box.x + box.width &&
      box.y < y + height &&
      y < box.y + box.height
    );
  });
