import type {View} from 'react-native';

/** Shuts off whatever the view lies over, for the keyboard and screen readers too, until the returned function runs. */
export type HoldBelow = (cover: View | null) => (() => void) | undefined;

/** Keeps the keyboard alone from all that there is, until the returned function runs. */
export type HoldKeys = () => (() => void) | undefined;
