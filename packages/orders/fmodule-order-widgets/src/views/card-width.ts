import {useWindowDimensions} from 'react-native';

const SIDES = 32;

/** A card fills the screen between its margins. Browsers change their width while the app runs. */
export const getOrderWidgetWidth = (windowWidth: number): number => windowWidth - SIDES;

export const useOrderWidgetWidth = (): number => getOrderWidgetWidth(useWindowDimensions().width);
