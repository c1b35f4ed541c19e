import {
  makeMutable,
  type SharedValue,
  useAnimatedScrollHandler,
  useSharedValue,
} from '@lmco/core-animation/views';
import {createContext, memo, type PropsWithChildren, useContext} from 'react';

/** Returns the scroll offset as a shared value, for animations that don't need a re-render. */
export const useScrollHandler = () => {
  const scrollY = useSharedValue(0);
  const handleScroll = useAnimatedScrollHandler(event => {
    scrollY.value = event.contentOffset.y;
  });
  return {scrollY, handleScroll};
};

/** The default height until the header has been measured. */
const HEADER_HEIGHT = 146;

const Context = createContext<SharedValue<number> | undefined>(undefined);
let shared: SharedValue<number> | undefined;

/** Provides the height of the header above its children. They can read and change it. */
export const HeaderHeightContext = memo<PropsWithChildren>(({children}) => (
  <Context value={useSharedValue(HEADER_HEIGHT)}>{children}</Context>
));

/** Outside a `HeaderHeightContext`, the whole app shares one value. */
export const useHeaderHeight = () => {
  const height = useContext(Context);
  if (height) return height;
  shared ??= makeMutable(HEADER_HEIGHT);
  return shared;
};
