export type {Announcement} from './src/announce';
export {announceForAccessibility} from './src/announce';
export type {ScreenReaderAnswer} from './src/api';
export {makeAccessibilityAnnounceEffect, makeGetIsScreenReaderEnabledEffect} from './src/api';
export {announceTitle} from './src/screen-names';
export {describeCard, formatAccessibilityPrice, formatProductUnit} from './src/spoken';
export {accessibilityTranslate} from './src/texts';
