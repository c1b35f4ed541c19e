export {GiftBanner} from './src/views/gift-banner';
export type {GiftSnippetItemProps} from './src/views/gift-snippet-item';
export {GiftSnippetItem} from './src/views/gift-snippet-item';
export {WithFadeAnimation} from './src/views/with-fade-animation';
