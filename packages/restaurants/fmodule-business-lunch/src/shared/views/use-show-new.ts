import {useRef} from 'react';
import type {ScrollView} from 'react-native';

/**
 * What joins the end of a list wouldn't be seen there: the list follows as soon as its `size` grows. Nothing is new as long
 * as the size isn't known.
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
