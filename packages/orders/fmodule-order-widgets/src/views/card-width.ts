import {useWindowDimensions} from 'react-native';

const SIDE_MARGINS = 32;

/** A card fills the window between its margins. The width of a browser window can change at any time. */
export const getOrderWidgetWidth = (windowWidth: number): number => windowWidth - SIDE_MARGINS;

export const useOrderWidgetWidth = (): number => getOrderWidgetWidth(useWindowDimensions().width);
