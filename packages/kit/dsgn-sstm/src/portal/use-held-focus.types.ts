import type {RefObject} from 'react';
import type {View} from 'react-native';

/** Keeps keyboard and screen reader in a layer that lies over the page, and brings them back to where they were. */
export type UseHeldFocus = (layer: RefObject<View | null>) => void;
