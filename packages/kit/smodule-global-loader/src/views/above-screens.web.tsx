import type {AboveScreensProps} from './above-screens.types';

/** Whatever stands after the screens in the page lies above them. */
export const AboveScreens = ({children}: AboveScreensProps) => children;
