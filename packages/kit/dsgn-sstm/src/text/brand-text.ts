import {typography} from '@lmco/core-theme';
import {makeTextView, PlainText} from './text-by-style';

/** The branded texts of the owner's group, next to its logo. */
export const OlvaText = makeTextView(typography.BodyMBold);

/** A text without a style of its own. */
export const TextComponent = PlainText;
