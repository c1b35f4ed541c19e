import type {LoadFonts} from './load-fonts.types';

/** The fonts are part of the installed app (`expo-font` in app.json), so nothing has to load. */
export const loadFonts: LoadFonts = () => {};
