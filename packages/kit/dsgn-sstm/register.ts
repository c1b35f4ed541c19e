import {loadFonts} from './src/fonts/load-fonts';
import {preloadOfflinePicture} from './src/images/keep-at-hand';

loadFonts();
preloadOfflinePicture();
