import type {LoadFonts} from './load-fonts.types';

/** The faces are part of the installed app (`expo-font` in app.json), there is nothing to wait for. */
export const loadFonts: LoadFonts = () => {};
