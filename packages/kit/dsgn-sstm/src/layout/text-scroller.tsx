import {useRef, useState} from 'react';
import {ScrollView, type ScrollViewProps} from 'react-native';

/** Scrolls a text that may be too long for its space. The keyboard can focus it only if it scrolls. */
export const TextScroller = (props: ScrollViewProps) => {
  const heights = useRef({room: 0, content: 0});
  const [isScrollable, setScrollable] = useState(false);
  const measure = (change: Partial<typeof heights.current>) => {
    const {room, content} = Object.assign(heights.current, change);
    setScrollable(content > room + 1);
  };
  return (
    <ScrollView
      alwaysBounceVertical={false}
      {...props}
      tabIndex={isScrollable ? 0 : undefined}
      onLayout={({nativeEvent}) => measure({room: nativeEvent.layout.height})}
      onContentSizeChange={(_, content) => measure({content})}
    />
  );
};
