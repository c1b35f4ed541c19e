import {useRef} from 'react';
import type {ScrollView} from 'react-native';

/**
 * Scrolls to the end of a list when its `size` grows, because a new item wouldn't be visible there. While the
 * size is `undefined`, nothing counts as new.
 */
export const useShowNew = (size: number | undefined) => {
  const scrollRef = useRef<ScrollView>(null);
  const known = useRef(size);
  const onContentSizeChange = () => {
    if (size !== undefined && size > (known.current ?? size))
      scrollRef.current?.scrollToEnd({animated: true});
    known.current = size;
  };
  return {scrollRef, onContentSizeChange};
};
