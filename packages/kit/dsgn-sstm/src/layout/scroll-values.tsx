import {
  makeMutable,
  type SharedValue,
  useAnimatedScrollHandler,
  useSharedValue,
} from '@lmco/core-animation/views';
import {createContext, memo, type PropsWithChildren, useContext} from 'react';

/** Where a scroll view stands, for animations that follow it without a new draw. */
export const useScrollHandler = () => {
  const scrollY = useSharedValue(0);
  const handleScroll = useAnimatedScrollHandler(event => {
    scrollY.value = event.contentOffset.y;
  });
  return {scrollY, handleScroll};
};

/** What a header is taken for until it is measured. */
const HEADER_HEIGHT = 146;

const Context = createContext<SharedValue<number> | undefined>(undefined);
let shared: SharedValue<number> | undefined;

/** The height of the header above its children, which read and write it. */
export const HeaderHeightContext = memo<PropsWithChildren>(({children}) => (
  <Context value={useSharedValue(HEADER_HEIGHT)}>{children}</Context>
));

/** Outside a `HeaderHeightContext` the whole app shares one value. */
export const useHeaderHeight = () => {
  const height = useContext(Context);
  if (height) return height;
  shared ??= makeMutable(HEADER_HEIGHT);
  return shared;
};
