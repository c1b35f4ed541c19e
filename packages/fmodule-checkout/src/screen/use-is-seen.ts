import {useEffect, useState} from 'react';

/** Whether the customer has something before them since `isShown`. What lies below the screen is drawn after that. */
export const useIsSeen = (isShown: boolean): boolean => {
  const [isSeen, setSeen] = useState(false);
  useEffect(() => {
    if (!isShown) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    // The frame is painted between this call and the next task.
    const frame = requestAnimationFrame(() => {
      timer = setTimeout(() => setSeen(true));
    });
    return () => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
    };
  }, [isShown]);
  return isSeen;
};
