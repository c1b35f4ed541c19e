import type {ComponentType} from 'react';
import type {TextProps} from 'react-native';

/**
 * Returns the component for a text. Screen readers announce a text with `aria-live` when it changes, and one
 * with the role "alert" also when it appears.
 */
export type GetTextComponent = (props: TextProps) => ComponentType<TextProps>;

/**
 * Announces the text of a `HintCard` when it appears. Browsers do this by themselves. Pass `undefined` while the
 * hint isn't visible.
 */
export type UseHintAnnounce = (text: string | undefined) => void;
