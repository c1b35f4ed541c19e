import type {AboveScreensProps} from './above-screens.types';

/** On the web, elements that come after the screens in the document are drawn above them. */
export const AboveScreens = ({children}: AboveScreensProps) => children;
