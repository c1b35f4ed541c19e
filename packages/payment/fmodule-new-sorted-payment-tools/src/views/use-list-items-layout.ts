import {useCallback, useState} from 'react';
import type {LayoutChangeEvent, LayoutRectangle} from 'react-native';

export type LayoutData = Readonly<Record<number, LayoutRectangle>>;

/** Returns the positions of the items in a list, by their index. */
export const useListItemsLayout = () => {
  const [layoutData, setLayoutData] = useState<LayoutData>({});
  const onItemLayout = useCallback(({nativeEvent: {layout}}: LayoutChangeEvent, index: number) => {
    if (index !== -1) setLayoutData(known => ({...known, [index]: layout}));
  }, []);
  return {layoutData, onItemLayout};
};
