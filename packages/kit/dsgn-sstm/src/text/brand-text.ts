import {typography} from '@lmco/core-theme';
import {makeTextView, PlainText} from './text-by-style';

/** For texts next to the logo of the app owner's group. */
export const OlvaText = makeTextView(typography.BodyMBold);

/** A text component without a style of its own. */
export const TextComponent = PlainText;
