import {useRef} from 'react';
import type {ScrollView} from 'react-native';

/**
 * Scrolls to the end of a list when its `size` grows, because a new item wouldn't be visible there. While the
 * size is `undefined`, nothing counts as new.
 */
export const useScrollToNewItem = (size: number | undefined) => {
  const scrollRef = useRef<ScrollView>(null);
  const knownSize = useRef(size);
  const onContentSizeChange = () => {
    if (size !== undefined && size > (knownSize.current ?? size))
      scrollRef.current?.scrollToEnd({animated: true});
    knownSize.current = size;
  };
  return {scrollRef, onContentSizeChange};
};
