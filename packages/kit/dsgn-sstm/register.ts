import {loadFonts} from './src/fonts/load-fonts';
import {keepPicturesAtHand} from './src/images/keep-at-hand';

loadFonts();
keepPicturesAtHand();
